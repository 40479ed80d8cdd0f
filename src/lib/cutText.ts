/** Marks, the tones and ties of an emoji, and the second half of a sign belong to the letter before them. */
const GOES_ON = /^(?:\p{M}|\u200d|[\u{1f3fb}-\u{1f3ff}\udc00-\udfff])/u;
const LAST_LETTER = /\P{M}?(?:\p{M}|\u200d|[\u{1f3fb}-\u{1f3ff}]){0,40}$/u;

/** The beginning of a text, at most so many code units long, and never with half a letter or emoji at its end. */
export function cutText(text: string, length: number): string {
  const end = Math.max(0, length);
  const beginning = text.slice(0, end);
  return GOES_ON.test(text.slice(end, end + 2)) ? beginning.replace(LAST_LETTER, '') : beginning;
}

/** All that a few lines can show of a text. Whatever else is in it would be laid out too, which can take seconds. */
export const inBrief = (text: string): string => cutText(text, 800);

const LONGEST_KEPT = 20_000;

/** For `JSON.stringify`: what strangers wrote must not fill the device's storage. */
export const keptShort = (_: string, value: unknown): unknown =>
  typeof value === 'string' ? cutText(value, LONGEST_KEPT) : value;

const PIECE = 4000;

/** Parts that are quickly laid out one below the other. They end with a paragraph if they can, else with a sentence or a word. */
export function piecesOf(text: string): string[] {
  const pieces: string[] = [];
  let start = 0;
  while (text.length - start > PIECE) {
    const piece = cutText(text.slice(start, start + PIECE + 2), PIECE);
    const ends = [piece.lastIndexOf('\n'), piece.lastIndexOf('. ') + 1, piece.lastIndexOf(' ')];
    const end = ends.find((place) => place > PIECE / 4);
    pieces.push(piece.slice(0, end));
    start += end === undefined ? piece.length : end + 1;
  }
  return [...pieces, text.slice(start)];
}
