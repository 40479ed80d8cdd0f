import { MAX_MEMORY_K } from '#/chat/settings/formatMemoryLimitDisplay';

export const THUMB_WIDTH_S = 12;

/** A stretch of values, and the share of the track that it gets. */
export interface Segment {
  valueStart: number;
  valueEnd: number;
  visualRatio: number;
}

/** Points at which the scale bends, and where they stand on the track from 0 to 1. Between them it is even. */
export interface SliderScale {
  valueInputRange: number[];
  visualOutputRange: number[];
  /** 0 for none. */
  step: number;
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** What no segment covers shares the rest of the track. */
export function buildScale(min: number, max: number, step: number, segments: Segment[] = []): SliderScale {
  const ends = segments.flatMap(({ valueStart, valueEnd }) => [valueStart, valueEnd]);
  const points = [...new Set([min, max, ...ends])]
    .filter((at) => at >= min && at <= max)
    .sort((a, b) => a - b);
  const total = sum(segments.map(({ visualRatio }) => visualRatio));
  // Shares that make exactly 1 may add up to a hair more.
  if (total > 1 + 1e-9) {
    console.warn('Total visualRatio of explicit segments exceeds 1.0. Ratios will be normalized to sum 1.0.');
  }

  const stretches = points.slice(1).map((end, index) => ({
    length: end - points[index]!,
    segment: segments.find(({ valueStart, valueEnd }) => valueStart <= points[index]! && valueEnd >= end),
  }));
  const uncovered = sum(stretches.map(({ length, segment }) => (segment ? 0 : length)));
  const shares = stretches.map(({ length, segment }) =>
    segment
      ? ((length / (segment.valueEnd - segment.valueStart)) * segment.visualRatio) / Math.max(1, total)
      : (length / uncovered) * Math.max(0, 1 - total),
  );
  return {
    valueInputRange: points,
    visualOutputRange: points.map((_, index) => sum(shares.slice(0, index))),
    step: max - min <= 3 * step ? 0.01 : step,
  };
}

function translate(at: number, from: number[], to: number[]): number {
  'worklet';
  const next = from.findIndex((point) => point > at);
  if (next <= 0) return to[next === 0 ? 0 : to.length - 1]!;
  const part = (at - from[next - 1]!) / (from[next]! - from[next - 1]!);
  return to[next - 1]! + part * (to[next]! - to[next - 1]!);
}

/** Where the thumb's centre stands on a track of this width. */
export function getVisualXForValue(value: number, width: number, scale: SliderScale): number {
  'worklet';
  const fraction = translate(value, scale.valueInputRange, scale.visualOutputRange);
  return fraction * (width - THUMB_WIDTH_S) + THUMB_WIDTH_S / 2;
}

export function calculateValue(x: number, width: number, scale: SliderScale): number {
  'worklet';
  const fraction = (x - THUMB_WIDTH_S / 2) / (width - THUMB_WIDTH_S);
  const value = translate(fraction, scale.visualOutputRange, scale.valueInputRange);
  const snapped = scale.step ? Math.round(value / scale.step) * scale.step : value;
  return Math.round(snapped * 1_000_000) / 1_000_000;
}

/** For keys and screen readers: a quarter of the way between two bends, so that they meet every bend. */
export function nextValue(
  value: number,
  direction: 1 | -1,
  { valueInputRange: points, step }: SliderScale,
): number {
  const stops = points.flatMap((start, index) => {
    const length = (points[index + 1] ?? start) - start;
    return [0, 1, 2, 3].map((quarter) => start + (length * quarter) / 4);
  });
  const snapped = step ? stops.map((stop) => Math.round(stop / step) * step) : stops;
  const next =
    direction > 0 ? snapped.find((stop) => stop > value) : snapped.findLast((stop) => stop < value);
  return next ?? value;
}

/** A size in K as the slider names it. */
export function formatValue(size: number): string {
  const k = size || 0;
  if (k === MAX_MEMORY_K) return '1M';
  return k > 200 ? `${(k / 1024).toFixed(2)}M` : `${k}K`;
}
