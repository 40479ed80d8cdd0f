/** The beginning of a text, at most so many code units long, and never with half an emoji at its end. */
export const cutText = (text: string, length: number): string =>
  text.slice(0, Math.max(0, length)).replace(/[\uD800-\uDBFF]$/, '');
