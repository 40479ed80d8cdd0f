import { useEffect } from 'react';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { getHasInvitationGem, hasInvitationGemUrl } from '#/wallet/walletApi';

/** Whether the user has redeemed a code, here or on another device. */
export function useHasInvitationGem(): boolean {
  const has = useSubscribeState((state) => state.userHasInvitationGem);
  const isClaimed = useAskedOnFocus(has ? null : hasInvitationGemUrl, getHasInvitationGem).data?.is_claimed;
  useEffect(() => {
    if (isClaimed) useSubscribeState.getState().setUserHasInvitationGem(true);
  }, [isClaimed]);
  return has;
}
