import { findHits } from '#/chat/view/words/findHits';
import { buildSnippet, formatSearchTime } from './snippets';

test.each([
  ['A! B! Hi there? C', 'hi', '…Hi there?…'],
  ['Hi there! B', 'hi', 'Hi there!…'],
  ['Well. Hi\n\nthere', 'hi', 'Well. Hi there'],
  ['No! One (two)', '(', '…One (two)'],
  ['Nothing! Here', 'hi t', 'Nothing! Here'],
  [`${'a'.repeat(99)}Hi${'b'.repeat(99)}`, 'hi', `…${'a'.repeat(28)}Hi${'b'.repeat(48)}…`],
])('the snippet of %j for %j', (content, query, snippet) => {
  expect(buildSnippet(content, query)).toBe(snippet);
});

test('a letter that is longer in lower case shifts no mark', () => {
  expect(findHits('İİ Tea in İzmir', 'tea')).toEqual(['İİ ', 'Tea', ' in İzmir']);
});

test.each([
  [new Date(2026, 2, 6, 23, 5), '23:05'],
  [new Date(2025, 11, 24), '12/24'],
  [new Date(2024, 2, 7), '2024/03/07'],
  [new Date(2026, 2, 8), '2026/03/08'],
])('a hit of %s is dated %s', (time, text) => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(new Date(2026, 2, 7, 9).getTime());
  expect(formatSearchTime(time.getTime() / 1000)).toBe(text);
  clock.mockRestore();
});
