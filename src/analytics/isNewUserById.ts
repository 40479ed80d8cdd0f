const DAY = 24 * 60 * 60 * 1000;

/** Whether an account is younger than a day: its id is the time of registration in nanoseconds. */
export function isNewUserById(id: string | number | null | undefined): boolean {
  const registeredAt = Number(id || Number.NaN) / 1_000_000;
  return Number.isFinite(registeredAt) && Date.now() - registeredAt < DAY;
}
