import { randomInt } from 'node:crypto';
import type { UserRecord as SentUserRecord } from '#/stores/types';
import { DAY_MS, now } from '../clock';

/** The user record as "/user/info" sends it. */
export type UserRecord = Required<SentUserRecord>;

export class ServiceUser {
  constructor(readonly record: UserRecord) {}

  get id(): string {
    return this.record.user_id;
  }
}

/** This account has been through the first run already; every other address starts a new account. */
export const FINISHED_ACCOUNT = 'demo@wexly.test';
export const FINISHED_ACCOUNT_ID = '1767225600000000000';

const users = new Map<string, ServiceUser>();

/** A user id is the time of registration in nanoseconds. */
function newUserId(): string {
  return `${now()}${String(randomInt(1_000_000)).padStart(6, '0')}`;
}

function newRecord(email: string, id: string, finished: boolean): UserRecord {
  const seconds = Number(BigInt(id) / 1_000_000_000n);
  return {
    user_id: id,
    nickname: finished ? (email.split('@')[0] ?? 'Guest') : '',
    gender: finished ? 'female' : '',
    email,
    avatar: '',
    avatar_url: '',
    email_verified: true,
    created_at: seconds,
    updated_at: seconds,
    basic_rules_completed: finished,
    blur: false,
    nsfw: false,
    text_model_id: '',
    is_deleted: false,
    background_img_url: '',
    language_code: 'en',
    age: 0,
    is_free_model_trial: false,
    has_free_model_chat: false,
    relationship_switch: true,
    reg_country: 'US',
    initial_gender: '',
    bio: '',
    onboarding_status: finished ? 'completed' : 'orientation_selection',
    has_ever_chatted: finished,
    default_input_mode: 'text',
    display_urls: [],
    gem_entry_exp_group_name: '',
    checkin_reward_info: null,
  };
}

export function findUser(id: string): ServiceUser | undefined {
  return users.get(id);
}

export const allUsers = (): ServiceUser[] => [...users.values()];

export function findUserByEmail(email: string): ServiceUser | undefined {
  return allUsers().find((user) => user.record.email === email && !user.record.is_deleted);
}

export function addUser(email: string, finished = false): ServiceUser {
  const user = new ServiceUser(newRecord(email, newUserId(), finished));
  users.set(user.id, user);
  return user;
}

/** A token outlives a restart of this service, its user does not: start that one over, past the first run. */
export function restoreUser(id: string, email: string): ServiceUser {
  const user = new ServiceUser(newRecord(email, id, true));
  users.set(id, user);
  return user;
}

restoreUser(FINISHED_ACCOUNT_ID, FINISHED_ACCOUNT);

const departed = new Map<string, { user: ServiceUser; leftAt: number }>();
const GRACE_MS = 30 * DAY_MS;

/** The account was deleted: others still meet its id in their lists. */
export const hasLeft = (id: string): boolean => departed.has(id);

export function removeUser(user: ServiceUser): void {
  departed.set(user.id, { user, leftAt: now() });
  user.record.is_deleted = true;
  users.delete(user.id);
}

/** The account that a sign-in opens. A deleted one comes back for thirty days, with all that it had. */
export function accountFor(email: string): ServiceUser | undefined {
  for (const { user, leftAt } of departed.values()) {
    if (user.record.email !== email || now() - leftAt > GRACE_MS) continue;
    departed.delete(user.id);
    user.record.is_deleted = false;
    users.set(user.id, user);
  }
  return findUserByEmail(email);
}

/** Something kept for each user, made when it is first asked for. */
export function perUser<T>(create: (user: ServiceUser) => T): (user: ServiceUser) => T {
  const kept = new WeakMap<ServiceUser, { value: T }>();
  return (user) => {
    let entry = kept.get(user);
    if (!entry) {
      entry = { value: create(user) };
      kept.set(user, entry);
    }
    return entry.value;
  };
}
