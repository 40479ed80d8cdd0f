import { useSubscribeState } from './useSubscribeState';
import { refreshWallet } from './useUserWallet';
import { getNewUserInvitationGem } from './walletApi';

/** Redeems an invitation code, in the first run or later; gives the gems, if the service tells them. */
export async function claimInvitationGems(code: string): Promise<number | undefined> {
  const { gem_bonus_num } = await getNewUserInvitationGem(code);
  useSubscribeState.getState().setUserHasInvitationGem(true);
  refreshWallet();
  return gem_bonus_num;
}
