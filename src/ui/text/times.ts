import dayjs, { type Dayjs } from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import { setDateLocale } from '#/i18n/dateLocale';

dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

/** How far a time lies behind now, by the device's calendar. */
function ageOf(time: Dayjs): 'today' | 'yesterday' | 'year' | 'older' {
  const now = dayjs();
  if (time.isSame(now, 'day')) return 'today';
  if (time.isSame(now.subtract(1, 'day'), 'day')) return 'yesterday';
  return time.isSame(now, 'year') ? 'year' : 'older';
}

/** The header of a chat's messages. The language stays set for every later date. */
export function formatChatTime(time: number, language = 'en'): string {
  setDateLocale(language);
  const day = dayjs(time);
  const patterns = {
    today: 'LT',
    yesterday: '[YESTERDAY] LT',
    year: 'LT · MMM D',
    older: 'LT · ll',
  };
  return day.format(patterns[ageOf(day)]);
}

/** The tiles of the chat list. The language stays set for every later date. */
export function formatChatGridTime(time: number, language = 'en'): string {
  if (!time) return '';
  setDateLocale(language);
  const day = dayjs(time);
  const age = ageOf(day);
  if (age === 'today') return day.fromNow();
  return day.format(day.isSame(dayjs(), 'year') ? 'D MMM' : 'll');
}

/**
 * The groups of the chat map, which knows "Today" and "Yesterday" by these names and translates them itself.
 * The language stays set for every later date.
 */
export function formatChatMapTime(time: number, language = 'en'): string {
  if (!time) return '';
  setDateLocale(language);
  const day = dayjs(time);
  const patterns = {
    today: '[Today]',
    yesterday: '[Yesterday]',
    year: 'D MMMM',
    older: 'MMM D, YYYY',
  };
  return day.format(patterns[ageOf(day)]);
}

const LIKE_ENGLISH = ['en', 'fil'];
const YEAR_FIRST = ['hu', 'ja', 'ko', 'zh', 'zh-tw'];

/** A day in digits: 03/07 is in March for some, and in July for most. The pattern is that of English. */
export function formatDigits(day: Dayjs, pattern: string, language: string): string {
  if (LIKE_ENGLISH.includes(language)) return day.format(pattern);
  const mark = pattern.charAt(2);
  // "DD", "MM" and "YY" stand in the order of the alphabet.
  const parts = pattern.split(mark).sort();
  if (YEAR_FIRST.includes(language)) parts.reverse();
  return day.format(parts.join(mark));
}

/** Digits only: 09:05, 03/05 or 2023/03/05. */
export function formatLetterTime(time: number, language = 'en'): string {
  const day = dayjs(time);
  if (day.isSame(dayjs(), 'day')) return day.format('HH:mm');
  return day.isSame(dayjs(), 'year') ? formatDigits(day, 'MM/DD', language) : day.format('YYYY/MM/DD');
}

/** Seconds to "3:07 PM · Mar 5, 2025", whatever the language. */
export const formatTimestampToAMPMTime = (time: number): string =>
  dayjs.unix(time).locale('en').format('h:mm A · MMM D, YYYY');

/** Seconds to "5 minutes ago". Every step rounds the one before it. */
export function formatTimestampToTimeAgo(time: number): string {
  const seconds = Math.max(0, Math.round(Date.now() / 1000 - time));
  const minutes = Math.round(seconds / 60);
  const hours = Math.round(minutes / 60);
  const days = Math.round(hours / 24);
  const months = Math.round(days / 30);
  const ago = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''} ago`;
  if (seconds < 60) return ago(seconds, 'second');
  if (minutes < 60) return ago(minutes, 'minute');
  if (hours < 24) return ago(hours, 'hour');
  if (days < 30) return ago(days, 'day');
  if (months < 12) return ago(months, 'month');
  return ago(Math.round(days / 365), 'year');
}

/** 03-05 09:04:03 */
export const formatTimestamp = (time: number): string => dayjs(time).format('MM-DD HH:mm:ss');

/** A date in UTC, with its month from 1 to 12, in milliseconds since 1970. */
export const ms = (year: number, month: number, day: number, hour = 0, minute = 0, second = 0): number =>
  Date.UTC(year, month - 1, day, hour, minute, second);
