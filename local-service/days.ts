import { perUser, type ServiceUser } from './accounts/users';
import { DAY_MS, now } from './clock';

/** Whatever happens once a day counts in a user's own days, which a test can turn over. */

const leadOf = perUser(() => ({ days: 0 }));

const offsetAt = (time: number) => new Date(time).getTimezoneOffset() * 60_000;

/** The number of the user's present day. It begins at this machine's midnight. */
export function todayOf(user: ServiceUser): number {
  const time = now();
  return Math.floor((time - offsetAt(time)) / DAY_MS) + leadOf(user).days;
}

export const nextMidnight = (): number => new Date(now()).setHours(24, 0, 0, 0);

/** It is tomorrow for this user, and the account is a day older. */
export function moveOnByADay(user: ServiceUser): void {
  leadOf(user).days += 1;
  user.record.created_at -= DAY_MS / 1000;
}
