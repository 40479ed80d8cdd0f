/*
 * Checks the display window of a banner at its edges, with a fixed moment handed in so that the
 * device's clock plays no part.
 */
import { isHomeActivityBannerVisible } from './activityTimes';

const seconds = 1_750_000_000;
/**
 * This is 1.75e12, above the limit of 1e12, and so is read as milliseconds; `seconds` is 1.75e9
 * and gets multiplied by 1000.
 */
const now = seconds * 1000;
const date = (offset: number) => new Date(now + offset).toISOString();
const v2 = (display_start_time?: string | number, display_end_time?: string | number) => ({
  options: { v2: { banner: { display_start_time, display_end_time } } },
});

test.each([
  ['at its very start and end', v2(seconds, now), true],
  ['with times as texts', v2(` ${seconds} `, `${now}`), true],
  ['over by a millisecond', v2(seconds - 9, now - 1), false],
  ['without an end', v2(seconds), false],
  ['with dates', { banner: { start_time: date(-1), end_time: date(1) } }, true],
  ['with an unreadable date', { banner: { start_time: 'soon', end_time: date(1) } }, false],
  ['with an end in either form', { ...v2(seconds), banner: { end_time: date(1) } }, true],
])('a banner %s', (_, activity, visible) => {
  expect(isHomeActivityBannerVisible(activity, now)).toBe(visible);
});
