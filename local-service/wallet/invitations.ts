import { allUsers, perUser, type ServiceUser } from '../accounts/users';
import { nowInSeconds } from '../clock';
import { type Endpoints, forUser, invalid } from '../endpoint';
import { giveGems } from '../gems';

const BONUS = 500;
const HOST_BONUS = 100;
const OPEN_FOR_SECONDS = 48 * 3600;

const invitationsOf = perUser(() => ({ invited: 0, claimed: false }));

/** The time of registration in its shortest form, which has eight characters. */
const codeOf = (user: ServiceUser) => (BigInt(user.id) / 1_000_000n).toString(36).toUpperCase();

function inviterOf(code: unknown, guest: ServiceUser): ServiceUser | undefined {
  const host = allUsers().find((user) => codeOf(user) === String(code).toUpperCase());
  return host === guest ? undefined : host;
}

export const invitationEndpoints: Endpoints = {
  '/user/invitation/detail': forUser(({ user }) => ({
    invitation_code: codeOf(user),
    invite_user_num: invitationsOf(user).invited,
  })),
  '/user/invitation/info': forUser(({ body, user }) => {
    const is_valid = !!inviterOf(body.invitation_code, user);
    return { is_valid, bonus_gem_num: is_valid ? BONUS : 0 };
  }),
  '/user/invitation/enter': forUser(({ body, user }) => {
    const host = inviterOf(body.invitation_code, user);
    if (!host) throw invalid('Invalid invitation code');
    const mine = invitationsOf(user);
    if (mine.claimed) throw invalid('An invitation has been claimed already');
    if (nowInSeconds() > user.record.created_at + OPEN_FOR_SECONDS) {
      throw invalid('A code can be entered only within 48 hours of signing up');
    }
    mine.claimed = true;
    invitationsOf(host).invited += 1;
    giveGems(user, BONUS, { kind: 'task', title: 'Invitation code', reference: host.id });
    giveGems(host, HOST_BONUS, { kind: 'task', title: 'A friend has joined', reference: user.id });
    return { gem_bonus_num: BONUS };
  }),
  '/user/invitation/is_claimed': forUser(({ user }) => ({ is_claimed: invitationsOf(user).claimed })),
};
