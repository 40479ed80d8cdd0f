import { cutText, piecesOf } from './cutText';

test.each([
  ['Hello', 9, 'Hello'],
  ['Hello', -1, ''],
  ['ab😀', 3, 'ab'],
  ['abe\u0301\u0323', 4, 'ab'],
  ['ab👍🏽', 4, 'ab'],
  ['a👩‍🚀', 3, 'a'],
])('cuts %j to %i without half a letter', (text, length, beginning) => {
  expect(cutText(text, length)).toBe(beginning);
});

test.each([
  ['paragraphs', `${'Word '.repeat(500)}\n`.repeat(40), /\n/g],
  ['words', 'Word '.repeat(20_000), / /g],
  ['letters', '漢字'.repeat(20_000), /$^/],
  ['emojis', `a${'😀'.repeat(20_000)}`, /$^/],
  ['one letter', `e${'\u0301'.repeat(20_000)}`, /$^/],
])('a long text of %s comes in short pieces, and whole', (_, text, breaks) => {
  const pieces = piecesOf(text);
  expect(pieces.length).toBeGreaterThan(4);
  expect(pieces.filter((piece) => piece.length > 4000 || /^[\udc00-\udfff]/.test(piece))).toEqual([]);
  expect(pieces.join('').replace(breaks, '')).toBe(text.replace(breaks, ''));
});
