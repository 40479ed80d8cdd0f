/** It stays, whatever the page's own height comes to. */
export const SCREEN_HEIGHT = Math.max(screen.height, innerHeight);

/**
 * Parts of the height of the view that a page stands in, as style sheets name them. Behind a slash or a plus they are
 * chance letters of an address, or of a picture that stands in the text.
 */
const PARTS_OF_VIEW = /(?<![\w.#/+-])(-?\d*\.?\d+)[sld]?v(?:h|b|max)\b/gi;

/**
 * A frame that grows with its content must not be what the content is measured by: both would grow without end. So
 * these become parts of the screen's height.
 */
export const fixHeights = (text: string): string =>
  text.replace(PARTS_OF_VIEW, (_, part) => `${(part * SCREEN_HEIGHT) / 100}px`);
