import { codeFor, sendCode, useCode } from '../emailCodes';
import { codes, type Endpoints, forAnyone, forUser, Refusal } from '../endpoint';
import { issueToken, revokeTokens } from '../tokens';
import { addUser, findUserByEmail, removeUser, type ServiceUser } from '../users';

function emailOf(body: { email?: unknown }): string {
  const email = String(body.email ?? '')
    .trim()
    .toLowerCase();
  if (!/^[^@\s]+@[^@\s]+$/.test(email)) throw new Refusal(codes.invalidParameter, 'Invalid email');
  return email;
}

function signIn(email: string): { token: string; is_new_user: boolean; linked_accounts: string[] } {
  const known = findUserByEmail(email);
  const user: ServiceUser = known ?? addUser(email);
  return { token: issueToken(user), is_new_user: !known, linked_accounts: [email] };
}

export const accountEndpoints: Endpoints = {
  '/login/email/send_code': forAnyone(({ body }) => {
    sendCode(emailOf(body));
    return null;
  }),
  '/login/email/did_not_get_code': forAnyone(({ body }) => {
    const email = emailOf(body);
    const code = codeFor(email);
    if (code) console.log(`Sign-in code for ${email}, once more: ${code}`);
    return null;
  }),
  '/login/email': forAnyone(({ body }) => {
    const email = emailOf(body);
    if (!useCode(email, String(body.code))) throw new Refusal(codes.invalidParameter, 'Invalid code');
    return signIn(email);
  }),
  '/auth/refresh_token': forUser(({ user }) => ({ token: issueToken(user) })),
  '/user/info': forUser(({ user }) => user.record),
  '/user/logout': forUser(() => null),
  '/user/delete': forUser(({ user }) => {
    revokeTokens(user);
    removeUser(user);
    return null;
  }),
};
