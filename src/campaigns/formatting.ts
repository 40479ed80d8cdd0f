const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export const DAY_MS = DAY * 1000;

const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** The parts of a countdown. One that has run out stands at zero. */
export function getCountDownTime(seconds: number) {
  const left = Math.max(0, seconds);
  return {
    d: String(Math.floor(left / DAY)),
    h: twoDigits((left % DAY) / HOUR),
    m: twoDigits((left % HOUR) / MINUTE),
    s: twoDigits(left % MINUTE),
  };
}

/** Whole days since a moment in milliseconds; negative for one that is still to come. */
export const getDaysPassed = (moment: number): number => Math.floor((Date.now() - moment) / DAY_MS);

/** A balance, which may have no limit. */
export function formatMessageAmount(amount: number | 'inf', unit = 'message'): string {
  if (amount !== 'inf') return amount.toLocaleString();
  return unit === 'gem' ? '∞' : 'Unlimited';
}
