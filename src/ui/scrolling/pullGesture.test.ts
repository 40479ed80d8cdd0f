import { claimsTouch, dampPull } from './pullGesture';

test.each([
  [0, 6, 0, false, true],
  [9, 11, 5, false, true],
  // Too short, too far sideways, scrolled, upwards.
  [0, 5, 0, false, false],
  [10, 30, 0, false, false],
  [0, 30, 6, false, false],
  [0, -30, 0, false, false],
  // Sideways: taken wherever the feed stands, but never from what scrolls sideways itself.
  [6, 4, 900, false, true],
  [-6, 4, 0, true, false],
  [0, 6, 0, true, true],
])(
  'a move of %d, %d at %d (in a sideways scroller: %s) is taken: %s',
  (dx, dy, scrollPosition, inSidewaysScroller, taken) => {
    expect(claimsTouch({ dx, dy, scrollPosition, inSidewaysScroller })).toBe(taken);
  },
);

test.each([
  [-10, 0],
  [30, 27.9],
  [80, 66.7],
  [400, 200],
  [900, 200],
])('a finger %d points down pulls the feed by %d', (distance, pull) => {
  expect(dampPull(distance)).toBeCloseTo(pull, 1);
});
