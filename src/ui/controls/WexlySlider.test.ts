import { calculateValue } from './WexlySlider';

test.each([
  ['halves go up', 101, 200, { min: 0, max: 100, step: 1 }, 51],
  ['past the right end', 260, 200, { min: 0, max: 100, step: 1 }, 100],
  ['left of the start', -20, 200, { min: 0, max: 100, step: 1 }, 0],
  ['a short range moves in hundredths', 74, 200, { min: 0.5, max: 1.5, step: 1 }, 0.87],
  ['no digits from rounding errors', 20, 290, { min: 0.1, max: 3, step: 0.1 }, 0.3],
  ['steps count from 0, not from the start', 0, 200, { min: 5, max: 100, step: 10 }, 10],
  ['no steps', 50, 200, { min: 0, max: 1, step: 0 }, 0.25],
])('a point of the track gives a value: %s', (_, x, width, range, value) => {
  expect(calculateValue(x, width, range)).toBe(value);
});
