const twoDigits = (number: number) => String(number).padStart(2, '0');

/** A local date as the service names it: "2025-03-05". */
export const formatDateParam = (date: Date): string =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** Local midnight of the date that a text begins with, whatever time and zone may follow. */
export function parseDateFromString(text: string): Date {
  const [, year, month, day] = /^(\d{4})-(\d\d?)-(\d\d?)/.exec(text) ?? [];
  const date = year ? new Date(Number(year), Number(month) - 1, Number(day)) : new Date(text);
  return Number.isNaN(date.getTime()) ? new Date(1970, 0, 1) : date;
}

/** The day of a first chat; nothing for one that is no day, such as "0-0-0". */
export const firstDayOf = (text = ''): Date | undefined =>
  /^[1-9]\d{3}-0?[1-9]\d?-0?[1-9]/.test(text) ? parseDateFromString(text) : undefined;

/** Six weeks from the Sunday on or before the month's first day. */
export function getCalendarDates(year: number, monthIndex: number): Date[] {
  const before = new Date(year, monthIndex, 1).getDay();
  return Array.from({ length: 42 }, (_, index) => new Date(year, monthIndex, index + 1 - before));
}

/** In a year that lacks the very day, the month's last day stands for it. */
export const isAnniversaryDate = (date: Date, firstDay: Date): boolean =>
  date.getMonth() === firstDay.getMonth() &&
  date.getDate() ===
    Math.min(firstDay.getDate(), new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate());

export const startOfMonth = (date: Date, monthsLater = 0): Date =>
  new Date(date.getFullYear(), date.getMonth() + monthsLater, 1);

export const getMonthYearString = (date: Date, language: string): string =>
  `${date.toLocaleDateString(language, { month: 'long' })} ${date.getFullYear()}`;
