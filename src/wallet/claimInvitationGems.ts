import { sendOnce } from '#/net/sendOnce';
import { useSubscribeState } from './useSubscribeState';
import { refreshWallet } from './useUserWallet';
import { getHasInvitationGem, getNewUserInvitationGem } from './walletApi';

/** Redeems an invitation code, in the first run or later; gives the gems, if the service tells them. */
export async function claimInvitationGems(code: string): Promise<number | undefined> {
  const reply = await sendOnce(
    'claim invitation',
    () => getNewUserInvitationGem(code),
    async () => (await getHasInvitationGem()).is_claimed,
  );
  useSubscribeState.getState().setUserHasInvitationGem(true);
  refreshWallet();
  return reply?.gem_bonus_num;
}
