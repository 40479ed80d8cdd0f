import {
  firstDayOf,
  formatDateParam,
  getCalendarDates,
  isAnniversaryDate,
  parseDateFromString,
} from './calendarDates';

test.each([
  ['2025-3-5', '2025-03-05'],
  ['2025-03-05T23:30:00Z', '2025-03-05'],
  ['soon', '1970-01-01'],
])('%s is the day %s', (text, key) => {
  expect(formatDateParam(parseDateFromString(text))).toBe(key);
});

test.each(['0-0-0', '0000-00-00', '0001-01-01', 'soon', '', undefined])('%j is no first day', (text) => {
  expect(firstDayOf(text)).toBeUndefined();
});

test.each([
  [1, '2026-02-01', '2026-03-14'],
  [7, '2026-07-26', '2026-09-05'],
])('month %d of 2026 is shown from %s to %s', (month, first, last) => {
  const days = getCalendarDates(2026, month).map(formatDateParam);
  expect([days[0], days.at(-1)]).toEqual([first, last]);
});

test.each([
  ['2025-02-28', true],
  ['2028-02-28', false],
  ['2028-02-29', true],
])('a first chat on a leap day has its anniversary on %s: %s', (day, isIt) => {
  expect(isAnniversaryDate(parseDateFromString(day), new Date(2024, 1, 29))).toBe(isIt);
});
