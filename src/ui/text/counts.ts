import { getNumberMarks } from '#/platform/device/locales';

type Count = number | null | undefined;

const isNumber = (value: Count): value is number => typeof value === 'number' && !Number.isNaN(value);

/**
 * With the device's own mark before the decimals: "27.3K" beside "9.474" would read as two kinds of numbers. It is
 * asked only for numbers that have some.
 */
const markDecimals = (text: string): string => text.replace('.', () => getNumberMarks().decimals);

/** 9,999 / 12.3K / 1.2M */
export function formatNumber(value: Count): string {
  if (!isNumber(value)) return '0';
  if (value < 10_000)
    return markDecimals(String(value)).replace(/\B(?=\d{3}$)/, () => getNumberMarks().thousands);
  return markDecimals(value < 1e6 ? `${(value / 1000).toFixed(1)}K` : `${(value / 1e6).toFixed(1)}M`);
}

const SMALL_LETTERS = [
  [1e12, 't'],
  [1e9, 'b'],
  [1e6, 'm'],
  [1000, 'k'],
] as const;

/** 999 / 1.0k / 2.5m */
export function formatCount(value: Count): string {
  if (!isNumber(value)) return '0';
  const [unit, suffix] = SMALL_LETTERS.find(([size]) => value >= size) ?? [1, ''];
  return markDecimals(suffix ? `${(value / unit).toFixed(1)}${suffix}` : String(value));
}

const SUFFIXES = ['', 'K', 'M', 'B', 'T'];

/** Four significant digits: 9999 / 12.35K / 1235K */
export function formatCountMaxFourDigits(value: Count): string {
  if (!isNumber(value)) return '0';
  const round = (n: number) => (n < 1000 && step > 0 ? Number(n.toPrecision(4)) : Math.round(n));
  let step = 0;
  let rest = Math.abs(value);
  while (rest >= 10_000 && step < SUFFIXES.length - 1) {
    rest /= 1000;
    step += 1;
  }
  let shown = round(rest);
  if (shown >= 10_000 && step > 0 && step < SUFFIXES.length - 1) {
    step += 1;
    shown = round(shown / 1000);
  }
  return markDecimals(`${value < 0 ? '-' : ''}${shown}${SUFFIXES[step]}`);
}

/** Cut, never rounded up: 999 / 1.9K / 10K */
export function formatLargeNumber(value: Count): string {
  if (!isNumber(value)) return '0';
  const size = Math.abs(value);
  if (size < 1000) return String(value);
  const [unit, suffix] = size < 1e6 ? [1000, 'K'] : size < 1e9 ? [1e6, 'M'] : [1e9, 'B'];
  return markDecimals(`${value < 0 ? '-' : ''}${Math.floor(size / (unit / 10)) / 10}${suffix}`);
}

const BYTE_UNITS = ['B', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

/** 1.5 KB */
export function formatBytes(bytes: number): string {
  let value = bytes;
  let unit = 0;
  while (value >= 1024 && unit < BYTE_UNITS.length - 1) {
    value /= 1024;
    unit += 1;
  }
  return `${Number(value.toFixed(2))} ${BYTE_UNITS[unit]}`;
}
