import dayjs from 'dayjs';
import { formatDigits } from '#/ui/text/times';

/** 09:05 for 24 hours, then 03/05, and 25/03/05 once the year is over. */
export function formatCommentTime(seconds: number, language = 'en'): string {
  const time = dayjs.unix(seconds);
  if (dayjs().diff(time, 'hour') < 24) return time.format('HH:mm');
  return formatDigits(time, time.isBefore(dayjs(), 'year') ? 'YY/MM/DD' : 'MM/DD', language);
}
