import { buildScale, calculateValue, formatValue, getVisualXForValue, nextValue } from './sliderScale';

const segment = (valueStart: number, valueEnd: number, visualRatio: number) => ({
  valueStart,
  valueEnd,
  visualRatio,
});
const memory = buildScale(4, 1000, 1, [
  ...[4, 8, 16, 32].map((start) => segment(start, start * 2, 0.15)),
  segment(64, 200, 0.2),
  segment(200, 1000, 0.2),
]);

test('values and places on a track of 312 points', () => {
  const places = [4, 8, 16, 32, 64, 200, 1000, 4000].map((k) =>
    Math.round(getVisualXForValue(k, 312, memory)),
  );
  expect(places).toEqual([6, 51, 96, 141, 186, 246, 306, 306]);
  expect([-20, 150, 200, 250, 400].map((x) => calculateValue(x, 312, memory))).toEqual([
    4, 38, 96, 253, 1000,
  ]);
});

test.each([
  ['none', [], [0, 1]],
  ['a gap takes the rest', [segment(0, 10, 0.5)], [0, 0.5, 1]],
  ['too much is scaled down', [segment(0, 50, 1.2), segment(50, 100, 0.4)], [0, 0.75, 1]],
  ['what lies outside is dropped', [segment(50, 150, 0.5)], [0, 0.5, 0.75]],
])('segments: %s', (_, segments, fractions) => {
  jest.spyOn(console, 'warn').mockImplementation();
  expect(buildScale(0, 100, 1, segments).visualOutputRange).toEqual(
    fractions.map((at) => expect.closeTo(at)),
  );
});

test('a short range moves in hundredths', () => {
  expect(calculateValue(43, 112, buildScale(0, 2, 1))).toBe(0.74);
});

test('keys go from stop to stop, and stay at the ends', () => {
  expect([4, 16, 61, 1000].map((k) => nextValue(k, 1, memory))).toEqual([5, 20, 64, 1000]);
  expect([4, 16, 61].map((k) => nextValue(k, -1, memory))).toEqual([4, 14, 56]);
});

test('sizes as the slider names them', () => {
  expect([200, 201, 512, 1000].map(formatValue)).toEqual(['200K', '0.20M', '0.50M', '1M']);
});
