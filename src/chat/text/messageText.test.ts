import {
  collectQuotedMatches,
  extractTtsText,
  sanitizeTextForRender,
  separateQuotesIntoParagraphs,
  stripMarkdownImages,
} from './messageText';

test('what no font draws is dropped, and every line break is a line feed', () => {
  expect(sanitizeTextForRender('a\0b\vc\fd\te\nf\rg\u2028h\u2029i')).toBe('abcd\te\nf\rg\nh\ni');
  expect(sanitizeTextForRender(undefined)).toBe('');
});

test.each([
  ['before ![a cat](https://x.y/(1).png "t") after', 'before  after'],
  ['![no address] and [a link](https://x.y)', ' and [a link](https://x.y)'],
])('pictures are taken out of %s', (text, rest) => {
  expect(stripMarkdownImages(text)).toBe(rest);
});

test.each([
  ['“Mixed" and «both»', ['“Mixed"', '«both»']],
  ['never closed "in this line\n"but here"', ['"but here"']],
  ['at the end "', []],
  ['"1", "中"', ['"1"', '"中"']],
  // A mark that closed nothing opens the next quote.
  ['"..." then "word"', ['" then "']],
])('quotes in %s', (text, quotes) => {
  expect(collectQuotedMatches(text).map(({ match }) => match)).toEqual(quotes);
});

test.each([
  ['"All of it."', '"All of it."'],
  ['"Hi," she says.', '"Hi,"\n she says.'],
  ['She waves.\n\n"Hi."', 'She waves.{{NEWLINE}}"Hi."'],
  ['One.\n"Two."\nThree.', 'One.{{NEWLINE}}"Two."{{NEWLINE}}Three.'],
  ['One.\nTwo.', 'One.\nTwo.'],
  ['So **"stop!"** she says.', 'So **"stop!"** she says.'],
])('quotes get lines of their own in %j', (text, lines) => {
  expect(separateQuotesIntoParagraphs(text)).toBe(lines);
});

test.each([
  ['*She waves.* The door shuts.', ''],
  ['A  plain\nsentence…', 'A plain sentence.'],
  ['*Smiles.* “Come *beckons* in.” He nods. "It is **late**..."', '"Come in." . "It is late."'],
  ['Say <b>this</b>, I <3 it > all `not this` ```nor\nthis```', 'Say this, I <3 it > all'],
  ['\tnot this\nbut this', 'but this'],
])('spoken of %j', (text, speech) => {
  expect(extractTtsText(text)).toBe(speech);
});
