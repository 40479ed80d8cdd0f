import { execFileSync } from 'node:child_process';
import { SUPPORTED_LANGUAGES } from '#/i18n/languages';
import { tableLoaders } from '#/i18n/tableLoaders';
import { enTranslation } from '#/i18n/tables/en';
import { zhTranslation } from '#/i18n/tables/zh';
import { findFaults } from './findFaults';
import type { LanguageRules } from './types';

const keys: string[] = JSON.parse(execFileSync(process.execPath, ['scripts/texts.mjs', '--keys']).toString());

const rulesOf = (code: string) => Object.values<LanguageRules>(require(`./rules/${code}`))[0]!;

test.each(SUPPORTED_LANGUAGES.filter((code) => code !== 'en'))(
  'the table "%s" holds every text of the app, by the rules of its language',
  async (code) => {
    expect(findFaults(await tableLoaders[code]!(), keys, rulesOf(code))).toEqual([]);
  },
);

test('so does the table "zh", which the app never asks for', () => {
  expect(findFaults(zhTranslation, keys, rulesOf('zh'))).toEqual([]);
});

test('the English table holds only keys of the app, and words for each identifier', () => {
  expect(Object.keys(enTranslation).filter((key) => !keys.includes(key))).toEqual([]);
  expect(keys.filter((key) => /^[a-z]+(_[a-z]+)+$/.test(enTranslation[key] ?? key))).toEqual([]);
});
