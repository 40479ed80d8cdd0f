import { authPost } from '#/net/authClient';
import { requireData } from '#/net/requireData';

export const getUserWalletUrl = '/wallet/info';

export const checkInvitationCodeUrl = '/user/invitation/info';

export interface InvitationCodeCheck {
  is_valid: boolean;
  /** The gems that the code gives. */
  bonus_gem_num: number;
}

export const getCheckInvitationCode = async (invitation_code: string) =>
  requireData(
    await authPost<InvitationCodeCheck>(checkInvitationCodeUrl, { invitation_code }),
    'Check invitation code failed',
  );

export const newUserInvitationUrl = '/user/invitation/enter';

/** Claims the gems that an invitation gives to a new user. */
export const getNewUserInvitationGem = async (invitation_code: string) =>
  requireData(
    await authPost<{ gem_bonus_num: number }>(newUserInvitationUrl, { invitation_code }),
    'Claim failure',
  );
