import type { ActivityInfo } from './activityApi';

/** Later than this, a timestamp counts milliseconds. */
const FIRST_MILLISECONDS = 1e12;

/** Epoch milliseconds from a timestamp in seconds or milliseconds. */
export function parseTimestampNumber(value: unknown): number | undefined {
  const text = typeof value === 'number' ? String(value) : typeof value === 'string' ? value.trim() : '';
  const time = text === '' ? Number.NaN : Number(text);
  if (!Number.isFinite(time) || time <= 0) return undefined;
  return time > FIRST_MILLISECONDS ? time : time * 1000;
}

/** Epoch milliseconds from a date text. */
export function parseDateTimestamp(value: unknown): number | undefined {
  const time = typeof value === 'string' && value.trim() ? Date.parse(value) : Number.NaN;
  return Number.isNaN(time) ? undefined : time;
}

/** Whether an activity's banner is on display. Without a start or an end it never is. */
export function isHomeActivityBannerVisible({ banner, options }: ActivityInfo, nowMs = Date.now()): boolean {
  const v2 = options?.v2?.banner;
  const start = parseTimestampNumber(v2?.display_start_time) ?? parseDateTimestamp(banner?.start_time);
  const end = parseTimestampNumber(v2?.display_end_time) ?? parseDateTimestamp(banner?.end_time);
  return start !== undefined && end !== undefined && start <= nowMs && nowMs <= end;
}
