/*
 * Checks countdown parts and day counts at their edges: below zero, fractions, and carries into
 * the next unit.
 */
import { DAY_MS, getCountDownTime, getDaysPassed } from './formatting';

test.each([
  [-5, '0 00 00 00'],
  [59.9, '0 00 00 59'],
  [3599, '0 00 59 59'],
  [90_061, '1 01 01 01'],
  [864_000, '10 00 00 00'],
])('%d seconds count down as %s', (seconds, parts) => {
  expect(Object.values(getCountDownTime(seconds)).join(' ')).toBe(parts);
});

test('only whole days have passed', () => {
  // Holds the clock still between both readings of it.
  jest.useFakeTimers();
  expect([DAY_MS - 1, DAY_MS, -1000].map((ago) => getDaysPassed(Date.now() - ago))).toEqual([0, 1, -1]);
});
