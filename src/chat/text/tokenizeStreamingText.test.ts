import { tokenizeStreamingText } from './tokenizeStreamingText';

const show = (line: string, isVoice = false) =>
  tokenizeStreamingText(line, isVoice).map(({ type, text }) => `${type[0]}|${text}`);

test.each([
  ['', []],
  ['She says "come', ['t|She says ', 'q|"come']],
  ['"In." He "', ['q|"In."', 't| He ', 'q|"']],
  ['He *nods* and *wai', ['t|He ', 'i|nods', 't| and ', 'i|wai']],
  // What the asterisk begins is still to come.
  ['He *', ['t|He *']],
  ['A **bold** word', ['t|A **bold** word']],
  ['One.{{NEWLINE}}Two.', ['t|One.\n\nTwo.']],
])('the unfinished line %j', (line, tokens) => {
  expect(show(line)).toEqual(tokens);
});

test('a message that is all speech has no other runs', () => {
  expect(show('He *nods*', true)).toEqual(['q|He *nods*']);
});
