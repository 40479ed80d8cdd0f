import { optionAngle } from './LongPressMenu';

const round = { autoArrange: true, startAngle: -90, endAngle: 270 };
const options = (...angles: (number | undefined)[]) =>
  angles.map((angle, index) => ({ id: String(index), angle }));

test.each([
  ['one stands below', options(undefined), round, [90]],
  ['four', options(1, 2, 3, 4), round, [-90, 0, 90, 180]],
  ['angles of their own', options(180, undefined, 0), { ...round, autoArrange: false }, [180, 30, 0]],
])('the directions of the options: %s', (_, list, arrangement, angles) => {
  expect(list.map((_option, index) => optionAngle(list, index, arrangement))).toEqual(angles);
});
