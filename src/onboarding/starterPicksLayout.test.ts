import { fitCardTags } from './fitCardTags';
import { formatCompactCount } from './formatCompactCount';
import { getCarouselLayout } from './getCarouselLayout';
import { getTagGridLayout } from './getTagGridLayout';

test.each([
  [320, 280, 10, 135, 171.9],
  [375, 311, 11, 150, 191],
  [430, 366, 13, 176.5, 224.7],
])('the tag grid in a window %d wide', (width, contentWidth, gap, cardWidth, cardHeight) => {
  const layout = getTagGridLayout(width);
  expect(layout).toMatchObject({ contentWidth, gap, cardWidth });
  expect(layout.cardHeight).toBeCloseTo(cardHeight, 1);
});

test.each([
  [0, 291, 486],
  [700, 291, 486],
  [500, (410 * 97) / 162, 410],
  [250, (220 * 97) / 162, 220],
])('character cards in a step %d high', (height, cardWidth, cardHeight) => {
  const layout = getCarouselLayout(375, height);
  expect(layout.cardWidth).toBeCloseTo(cardWidth);
  expect(layout.cardHeight).toBeCloseTo(cardHeight);
  expect(layout.sidePadding * 2 + layout.snapInterval).toBeCloseTo(375 + layout.gap);
});

test.each([
  [0, '0'],
  [999, '999'],
  [1_000, '1k'],
  [1_049, '1k'],
  [1_250, '1.3k'],
  [12_345, '12.3k'],
  [99_999, '100k'],
  [100_500, '101k'],
  [999_999, '1000k'],
  [1_000_000, '1m'],
  [1_234_567_890, '1.2b'],
  [-1_500, '-1.5k'],
  [-999, '-999'],
])('%d is shown as %s', (count, text) => expect(formatCompactCount(count)).toBe(text));

test.each([
  [['Fantasy', 'Mystery', 'Adventure', 'Romantic'], 3],
  [['Fantasy', 'Mystery', 'Adventure'], 3],
  [['An unusually long name for a tag', 'And another one', 'Fun'], 1],
  [[], 0],
])('a card shows of %j the first %d', (labels, count) => expect(fitCardTags(labels, 291)).toBe(count));
