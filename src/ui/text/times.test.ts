import dayjs from 'dayjs';
import {
  formatChatGridTime,
  formatChatMapTime,
  formatChatTime,
  formatDigits,
  formatLetterTime,
  formatTimestamp,
  formatTimestampToAMPMTime,
  formatTimestampToTimeAgo,
  ms,
} from './times';

const now = new Date(2026, 2, 5, 15, 30);
const at = (...fields: [number, number, number, number, number, number?]) => new Date(...fields).getTime();

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

test.each([
  [at(2026, 2, 5, 15, 7), '3:07 PM', '23 minutes ago', 'Today', '15:07'],
  [at(2026, 2, 5, 0, 0), '12:00 AM', '16 hours ago', 'Today', '00:00'],
  [at(2026, 2, 4, 23, 59, 59), 'YESTERDAY 11:59 PM', '4 Mar', 'Yesterday', '03/04'],
  [at(2026, 0, 5, 15, 7), '3:07 PM · Jan 5', '5 Jan', '5 January', '01/05'],
  [at(2025, 11, 5, 15, 7), '3:07 PM · Dec 5, 2025', 'Dec 5, 2025', 'Dec 5, 2025', '2025/12/05'],
])('%d', (time, chat, grid, map, letter) => {
  expect(formatChatTime(time)).toBe(chat);
  expect(formatChatGridTime(time)).toBe(grid);
  expect(formatChatMapTime(time)).toBe(map);
  expect(formatLetterTime(time)).toBe(letter);
});

test('a letter of this year has its day and month in the order of the language', () => {
  expect(formatLetterTime(at(2026, 2, 4, 12, 0), 'de')).toBe('04/03');
});

const DAY = 86400;

test.each([
  [-5, '0 second ago'],
  [1, '1 second ago'],
  [59, '59 seconds ago'],
  [89, '1 minute ago'],
  [90, '2 minutes ago'],
  [3569, '59 minutes ago'],
  [3570, '1 hour ago'],
  [5370, '2 hours ago'],
  [84569, '23 hours ago'],
  [84570, '1 day ago'],
  [30 * DAY, '1 month ago'],
  [344 * DAY, '11 months ago'],
  [345 * DAY, '1 year ago'],
  [548 * DAY, '2 years ago'],
])('%d seconds ago is "%s"', (seconds, text) => {
  expect(formatTimestampToTimeAgo(now.getTime() / 1000 - seconds)).toBe(text);
});

test.each([
  ['MM/DD', '12/09', '09/12', '12/09'],
  ['MM.DD', '12.09', '09.12', '12.09'],
  ['MM/DD/YY', '12/09/25', '09/12/25', '25/12/09'],
  ['YY/MM/DD', '25/12/09', '09/12/25', '25/12/09'],
])('%s is %s in English, %s in French and %s in Japanese', (pattern, ...expected) => {
  const day = dayjs(at(2025, 11, 9, 12, 0));
  expect(['en', 'fr', 'ja'].map((language) => formatDigits(day, pattern, language))).toEqual(expected);
});

test('fixed forms', () => {
  expect(formatTimestampToAMPMTime(at(2025, 2, 5, 15, 7) / 1000)).toBe('3:07 PM · Mar 5, 2025');
  expect(formatTimestamp(at(2026, 2, 5, 9, 4, 3))).toBe('03-05 09:04:03');
  expect(new Date(ms(2026, 2, 14)).toISOString()).toBe('2026-02-14T00:00:00.000Z');
});
