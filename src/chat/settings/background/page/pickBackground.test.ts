import { calcCrop } from './pickBackground';

test.each([
  [1080, 1920, undefined],
  [1000, 1800, undefined],
  [0, 100, undefined],
  [1080, 1080, { originX: 236, originY: 0, width: 607, height: 1080 }],
  [1080, 2400, { originX: 0, originY: 240, width: 1080, height: 1920 }],
])('the middle of %i × %i', (width, height, area) => {
  expect(calcCrop({ width, height })).toEqual(area);
});
