import { avatarUrl } from '../catalogue/records';
import { chatsOf, forgetChat } from '../chat/chats';
import { deleteMaterial, materialsOf } from '../chatMedia/materials';
import { nowInSeconds } from '../clock';
import { codes, type Endpoints, forAnyone, forUser, invalid, Refusal } from '../endpoint';
import { phonesOf } from '../interactive/miniPhone';
import { languages } from '../languages';
import { findMemories, memories } from '../memories/memories';
import { addControls } from '../server/control';
import { settings } from '../settings';
import { storedUrl } from '../uploads/uploads';
import { deviceOf } from './deviceId';
import { codeFor, sendCode, useCode } from './emailCodes';
import { issueToken, revokeTokens } from './tokens';
import { accountFor, addUser, removeUser, type ServiceUser, type UserRecord } from './users';

function emailOf(body: { email?: unknown }): string {
  const email = String(body.email ?? '')
    .trim()
    .toLowerCase();
  if (!/^[^@\s]+@[^@\s]+$/.test(email)) throw invalid('Invalid email');
  return email;
}

interface FirstFields {
  nickname?: unknown;
  avatar?: unknown;
  lang_code?: unknown;
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

function signIn(email: string, { nickname, avatar, lang_code }: FirstFields = {}) {
  const known = accountFor(email);
  const user = known ?? addUser(email);
  if (!known) {
    const { record } = user;
    record.nickname = textOf(nickname) || record.nickname;
    record.avatar = textOf(avatar) || record.avatar;
    record.language_code = textOf(lang_code) || record.language_code;
  }
  return { token: issueToken(user), is_new_user: !known, linked_accounts: [email] };
}

/** The identity provider's stand-in makes the tickets: tokens whose payload tells the e-mail address. */
function emailOfTicket(ticket: unknown): string {
  try {
    return emailOf(JSON.parse(Buffer.from(String(ticket).split('.')[1]!, 'base64url').toString()));
  } catch {
    throw invalid('Invalid ticket');
  }
}

const sentUser = ({ record }: ServiceUser, origin: string): UserRecord => ({
  ...record,
  avatar_url: record.avatar ? storedUrl(record.avatar, origin) : avatarUrl(record.user_id, origin),
});

type Check = (value: unknown) => boolean;

const isText =
  (longest: number): Check =>
  (value) =>
    typeof value === 'string' && [...value].length <= longest;

/** What a user may change, and which values are taken. */
const profileFields: Partial<Record<keyof UserRecord, Check>> = {
  avatar: isText(2000),
  nickname: (value) => isText(50)(value) && !!String(value).trim(),
  gender: (value) => ['male', 'female', 'other'].includes(String(value)),
  age: (value) => [0, 1, 2, 3, 4].includes(Number(value)),
  bio: isText(2000),
  display_urls: Array.isArray,
  basic_rules_completed: (value) => typeof value === 'boolean',
};

const SENSITIVE_WORDS = /\b(forbidden|damn|idiot)\b/gi;

function refuseSensitive(bio: string): void {
  const filtered_bio = bio.replace(SENSITIVE_WORDS, (word) => '*'.repeat(word.length));
  if (filtered_bio === bio) return;
  throw new Refusal(codes.sensitiveContent, 'Sensitive content', { is_sensitive: true, filtered_bio });
}

function changeProfile({ record }: ServiceUser, body: Record<string, unknown>): void {
  const changes: Record<string, unknown> = {};
  for (const [name, accepts] of Object.entries(profileFields)) {
    if (body[name] === undefined) continue;
    if (!accepts(body[name])) throw invalid(`Invalid ${name}`);
    changes[name] = body[name];
  }
  refuseSensitive(String(changes.bio ?? ''));
  Object.assign(record, changes, { updated_at: nowInSeconds() });
}

export const accountEndpoints: Endpoints = {
  '/login/firebase': forAnyone((call) => {
    deviceOf(call);
    return signIn(emailOfTicket(call.body.ticket), call.body);
  }),
  '/login/email/send_code': forAnyone((call) => {
    deviceOf(call);
    sendCode(emailOf(call.body));
    return null;
  }),
  '/login/email/did_not_get_code': forAnyone(({ body }) => {
    const email = emailOf(body);
    const code = codeFor(email);
    if (code) console.log(`Sign-in code for ${email}, once more: ${code}`);
    return null;
  }),
  '/login/email': forAnyone((call) => {
    deviceOf(call);
    const email = emailOf(call.body);
    if (!useCode(email, String(call.body.code))) throw invalid('Invalid code');
    return signIn(email, call.body);
  }),
  '/login/password': forAnyone(({ body }) => {
    const { internalPassword } = settings;
    if (!internalPassword || body.password !== internalPassword) throw invalid('Wrong name or password');
    return signIn(emailOf({ email: `${body.name}@internal.wexly.test` }));
  }),
  '/auth/refresh_token': forUser(({ user }) => ({ token: issueToken(user) })),

  '/user/info': forUser(({ user, origin }) => sentUser(user, origin)),
  '/user/update_profile': forUser(({ body, user }) => changeProfile(user, body)),
  '/user/register_profile': forUser(({ body, user }) => {
    changeProfile(user, body);
    user.record.initial_gender ||= user.record.gender;
  }),
  '/user/set_language': forUser(({ body, user }) => {
    if (!languages.some(({ language_code }) => language_code === body.language_code)) {
      throw invalid('Unknown language');
    }
    user.record.language_code = body.language_code;
  }),
  '/supported_languages': forAnyone(() => languages),
  '/user/push_token/save': forUser(() => null),
  '/user/push_token/update_pushtoken_status': forUser(() => null),
  '/user/logout': forUser(() => null),
  '/user/delete': forUser(({ user }) => {
    revokeTokens(user);
    removeUser(user);
  }),
  '/user/reset': forUser(({ user }) => {
    // Saved conversations and the relationship go with their chat.
    for (const { id } of chatsOf(user)) forgetChat(user, id);
    phonesOf(user).clear();
    for (const material of materialsOf(user)) deleteMaterial(material);
    for (const { plot_id } of findMemories(({ creator_id }) => creator_id === user.id))
      memories.delete(plot_id);
  }),
};

addControls({
  email_code: ({ email }) => codeFor(email),
  sign_in: ({ email, isNew }) => {
    if (!isNew && !accountFor(email)) addUser(email, true);
    return signIn(email).token;
  },
});
