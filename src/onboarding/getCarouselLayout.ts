import { MARGIN } from './getTagGridLayout';

/** What the step needs besides the cards: the strip of tags, the dots, the space below the cards, a reserve. */
const AROUND_CARDS = 44 + 26 + 8 + 12;

const SHAPE = 162 / 97;

/** Sizes of the character cards; the step's height is 0 until it is known. */
export function getCarouselLayout(windowWidth: number, stepHeight: number) {
  const scale = windowWidth / 375;
  const contentWidth = Math.max(280, windowWidth - 2 * MARGIN);
  const trackWidth = Math.max(contentWidth, windowWidth - MARGIN);
  const gap = Math.max(10, Math.round(16 * scale));
  const peek = Math.max(24, Math.min(52, 36 * scale));
  let cardWidth = trackWidth - gap - peek;
  let cardHeight = cardWidth * SHAPE;
  const available = Math.max(220, stepHeight - AROUND_CARDS);
  if (stepHeight > 0 && cardHeight > available) {
    cardHeight = available;
    cardWidth = available / SHAPE;
  }
  return {
    cardWidth,
    cardHeight,
    gap,
    snapInterval: cardWidth + gap,
    sidePadding: (windowWidth - cardWidth) / 2,
  };
}
