import { corridorPath, placeInCorridor } from './corridorPath';

const F = 170;
const path = corridorPath(3 * F + 300);

test.each([
  [-400, 1, 0, 5],
  [-100, 1, 0, 5],
  [0, 1, 0, -88],
  [F, 0.7, -70, -180],
  [2 * F, 0.4, 170, -180],
  [3 * F, 0.3, 500, -50],
  [4 * F, 0.3, 500, -50],
])('a day %d behind the front', (distance, scale, translateX, translateY) => {
  const place = placeInCorridor(distance, path);
  expect(place.scale).toBeCloseTo(scale);
  expect(place.translateX).toBeCloseTo(translateX);
  expect(place.translateY).toBeCloseTo(translateY);
});

test('days shrink all the way, also in a window without height', () => {
  for (const way of [path, corridorPath(200)]) {
    const scales = Array.from({ length: 31 }, (_, i) => placeInCorridor((i * way.floor) / 10, way).scale);
    expect(scales.every((scale, i) => i === 0 || scale < scales[i - 1]!)).toBe(true);
  }
});
