import { fill, group, type Layer, type Point, path, track } from './lottie';

/** What several animations draw, each around its own origin. */
export const white = '#FFFFFF';
export const glint = 'M0 -9 Q1.5 -1.5 9 0 Q1.5 1.5 0 9 Q-1.5 1.5 -9 0 Q-1.5 -1.5 0 -9 Z';
export const heart =
  'M0 44 C-32 21 -46 5 -44 -14 C-42 -30 -30 -39 -17 -37 C-9 -36 -3 -31 0 -24 C3 -31 9 -36 17 -37 C30 -39 42 -30 44 -14 C46 5 32 21 0 44 Z';

/** Numbers from 0 to 1 that look scattered and are the same in every run. */
export const scattered = (index: number, salt = 0): number => {
  const value = Math.sin(index * 127.1 + salt * 311.7) * 43758.5453;
  return value - Math.floor(value);
};

/** A point at a distance from another, by degrees clockwise from the right. */
export const polar = ([x, y]: Point, degrees: number, distance: number): Point => [
  x + Math.cos((degrees * Math.PI) / 180) * distance,
  y + Math.sin((degrees * Math.PI) / 180) * distance,
];

/** A glint that flashes up at a frame. */
export const flash = (at: Point, start: number, size: number, color = '#FFE3C4', length = 44): Layer => ({
  from: start,
  to: start + length,
  at,
  scale: track([start, 0], [start + length * 0.35, size, 'out'], [start + length, 0, 'in']),
  items: [group([path(glint), fill(color)])],
});
