/*
 * Tries ids on both sides of the one-day limit, one from an hour ahead, and ids without a usable
 * time.
 */
import { isNewUserById } from './isNewUserById';

const madeHoursAgo = (hours: number) => String((Date.now() - hours * 3_600_000) * 1_000_000);

test.each([
  [madeHoursAgo(23), true],
  [madeHoursAgo(25), false],
  [madeHoursAgo(-1), true],
  ['', false],
  [null, false],
  ['nobody', false],
])('%s', (id, isNew) => {
  expect(isNewUserById(id)).toBe(isNew);
});
