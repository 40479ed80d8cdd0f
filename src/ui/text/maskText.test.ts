function load(isGooglePlay: boolean, SensitiveWordsMap: [string, string][]): typeof import('./maskText') {
  jest.resetModules();
  jest.doMock('#/net/buildChannel', () => ({ isGooglePlay }));
  jest.doMock('#/net/wordLists', () => ({ SensitiveWordsMap }));
  return require('./maskText');
}

const words: [string, string][] = [
  ['sex', 's*x'],
  ['strip club', 'str*p club'],
  ['blood-soaked', 'bl**d-soaked'],
];

test('whole words are masked in any letter case, on the Google Play build only', () => {
  const { maskTextWithPlatform } = load(true, words);
  expect(maskTextWithPlatform('Sex, sexy. A blood-soaked STRIP CLUB')).toBe(
    's*x, sexy. A bl**d-soaked str*p club',
  );
  expect(maskTextWithPlatform(7)).toBe(7);
  expect(load(false, words).maskTextWithPlatform('Sex')).toBe('Sex');
});

test('without words nothing is masked', () => {
  const { maskText } = load(true, []);
  expect([maskText('any text'), maskText(undefined)]).toEqual(['any text', '']);
});
