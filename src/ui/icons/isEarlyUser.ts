import { ANGEL_USER_DATE } from '#/net/appConstants';

/** Whether someone was here from the first days on. A user's id is the registration time in nanoseconds. */
export function isEarlyUser(userId: string | null | undefined): boolean {
  // An empty id would count as the time 0.
  return Boolean(userId) && Number(userId) / 1_000_000 < ANGEL_USER_DATE;
}
