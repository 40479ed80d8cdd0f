import { VisibleRows } from './VisibleRows';

const keys = ['a', 'b', 'c', 'd', 'e'];

test.each([
  // Half of the first row is gone, and the third has only begun.
  [0.5, 2.2, 1, 'abcde'],
  [0.5, 2.2, 95, 'cd'],
  [0, 2, 95, 'abcd'],
  [-0.3, 1, 1, 'ab'],
  [2, 9, 95, 'e'],
])('between %d and %d rows, with at least %d %% of them, %s are seen', (top, bottom, percent, seen) => {
  const report = jest.fn();
  const rows = new VisibleRows(
    { viewabilityConfig: { itemVisiblePercentThreshold: percent }, onViewableItemsChanged: report },
    2,
  );
  rows.look(keys, keys, top, bottom);
  expect(report.mock.lastCall[0].viewableItems.map(({ key }: { key: string }) => key).join('')).toBe(seen);
});

test('what comes and what goes is told once', () => {
  const report = jest.fn();
  const rows = new VisibleRows({ viewabilityConfig: {}, onViewableItemsChanged: report }, 2);
  rows.look(keys, keys, 0.1, 0.9);
  rows.look(keys, keys, 0.2, 0.95);
  expect(report).toHaveBeenCalledTimes(1);
  rows.look(keys, keys, 1.1, 1.9);
  expect(report.mock.lastCall[0].changed.map(({ key, isViewable }: never) => [key, isViewable])).toEqual([
    ['c', true],
    ['d', true],
    ['a', false],
    ['b', false],
  ]);
});
