import { act, render, screen } from '@testing-library/react';
import { createElement } from 'react';
import { HighlightedText } from './HighlightedText';
import { i18n } from './i18n';
import { i18nKey } from './i18nKey';
import { getDeviceLanguage, normalizeLanguageCode } from './languages';
import { tableLoaders } from './tableLoaders';
import type { TranslationTable } from './translate';
import { useTranslation } from './useTranslation';

const Title = () => useTranslation().t(i18nKey('Hello'));

beforeEach(() => i18n.changeLanguage('en'));

test.each([
  ['pt_BR', 'pt-br'],
  ['pt-PT', 'pt'],
  ['fil-PH', 'fil'],
  ['zh-Hans-CN', 'zh-tw'],
  ['zh', 'zh-tw'],
  ['nb-NO', 'en'],
  ['EN-gb', 'en'],
  ['', 'en'],
  [null, 'en'],
])('the locale code %s is shown in %s', (code, language) => {
  expect(normalizeLanguageCode(code)).toBe(language);
});

test.each([
  ['zh-Hans-CN', 'en'],
  ['zh-Hant-TW', 'zh-tw'],
  ['zh-HK', 'zh-tw'],
  ['zh-MO', 'en'],
  ['de-AT', 'de'],
])('a device set to %s starts in %s', (languageTag, language) => {
  jest.spyOn(navigator, 'languages', 'get').mockReturnValue([languageTag]);
  expect(getDeviceLanguage()).toBe(language);
});

test('texts are looked up whole, and a key without an entry is its own text', () => {
  expect(i18n.t(i18nKey('CID:'))).toBe('CID:');
  expect(i18n.t(i18nKey('Weekly Picks'))).toBe('Trending');
  expect(i18n.t(i18nKey('Your chats and accounts are encrypted'))).toBe(
    'Your chats and accounts are encrypted.',
  );
  expect(i18n.t(i18nKey('constructor'))).toBe('constructor');
  expect(i18n.t(i18nKey('Tags'), { count: 3 })).toBe('Tags');
});

test.each([
  ['{{a}} and {{a}}', { a: 'x & <b>' }, 'x & <b> and x & <b>'],
  ['{{a}}, {{b}}', { a: 1234567.5 }, '1234567.5, {{b}}'],
  ['<{{a}}{{b}}>', { a: null, b: undefined }, '<>'],
  ['{{a}}{{b}}', { a: '{{b}} $& {{a}}', b: 0 }, '{{b}} $& {{a}}0'],
  ['{0} {{ a }} {{toString}}', { a: 1 }, '{0} {{ a }} {{toString}}'],
])('%s is filled with %j', (text, values, filled) => {
  expect(i18n.t(i18nKey(text), values)).toBe(filled);
});

test('a missing text comes from the base language and then from English', async () => {
  const tables: Record<string, TranslationTable> = {
    'pt-br': { a: 'a pt-br' },
    pt: { a: 'a pt', b: 'b pt' },
    'zh-tw': { a: 'a zh-tw' },
    zh: { b: 'b zh' },
  };
  for (const [code, table] of Object.entries(tables)) tableLoaders[code] = async () => table;
  await i18n.changeLanguage('pt-BR');
  expect(['a', 'b', 'Day'].map((key) => i18n.t(i18nKey(key), { day: 7 }))).toEqual([
    'a pt-br',
    'b pt',
    'Day 7',
  ]);
  await i18n.changeLanguage('zh-tw');
  expect(['a', 'b'].map((key) => i18n.t(i18nKey(key)))).toEqual(['a zh-tw', 'b']);
});

test('screens follow the language, and the last choice wins over a slower one', async () => {
  const arrive: Record<string, (table: TranslationTable) => void> = {};
  for (const code of ['ja', 'ko']) {
    tableLoaders[code] = () => new Promise((resolve) => (arrive[code] = resolve));
  }
  render(createElement(Title));

  const slow = i18n.changeLanguage('ja');
  const last = i18n.changeLanguage('ko');
  expect(i18n.language).toBe('ko');
  screen.getByText('Hello');
  await act(async () => {
    arrive.ko!({ Hello: '안녕' });
    await last;
    arrive.ja!({ Hello: 'こんにちは' });
    await slow;
  });
  screen.getByText('안녕');
});

test('a table that does not load leaves the English texts', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  tableLoaders.fr = () => Promise.reject(new Error('offline'));
  await i18n.changeLanguage('fr');
  expect(i18n.t(i18nKey('Day'), { day: 1 })).toBe('Day 1');
  expect(warn).toHaveBeenCalledTimes(1);
});

test('highlighted spans lose their tags and take their style', () => {
  const text = i18n.t(i18nKey('Meet <highlight>{{days}}</highlight> Days'), { days: 12 });
  const { container } = render(createElement(HighlightedText, { text, highlightStyle: { fontSize: 26 } }));
  expect(container.textContent).toBe('Meet 12 Days');
  expect(screen.getByText('12').style.fontSize).toBe('26px');
});
