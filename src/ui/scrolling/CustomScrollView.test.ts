import { thumbAt } from './CustomScrollView';

test.each([
  ['at the top', 0, 800, { height: 200, top: 0 }],
  ['half way', 200, 800, { height: 200, top: 100 }],
  ['at the end', 400, 800, { height: 200, top: 200 }],
  ['a very long text', 0, 40_000, { height: 20, top: 0 }],
  ['pulled past the top', -30, 800, { height: 140, top: 0 }],
  ['pulled far past the end', 480, 800, { height: 100, top: 300 }],
])('the thumb of a view of 400: %s', (_, offset, contentHeight, thumb) => {
  expect(thumbAt(offset, contentHeight, 400)).toEqual(thumb);
});
