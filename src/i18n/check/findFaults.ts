import { enTranslation } from '#/i18n/tables/en';
import type { TranslationTable } from '#/i18n/translate';
import type { LanguageRules } from './types';

/** English puts a name or a sample there; the other languages say it in words. */
const WORDED_FREELY = [
  "Character will forget the conversations with you once it's reset",
  'Example Dialogue',
];

/** These may break before their last sentence. */
const MAY_BREAK = [
  "You haven't chatted with anyone yet. Start a conversation now.",
  'Your account will be deactivated for 30 days. After that, it will be permanently deleted. Log in within 30 days to cancel.',
];

const PLACEHOLDERS = /\{\{\w+\}\}|\{\d\}/g;
const TAGS = /<\/?[a-z-]+>/g;
const IDENTIFIER = /^[a-z]+(_[a-z]+)+$|^daysStatsText$|^NonBinary$/;

const found = (text: string, pattern: RegExp) => text.match(pattern) ?? [];
const wordsOf = (text: string) => text.replace(PLACEHOLDERS, '0').replace(TAGS, '');
const hasWords = (text: string) => /\p{Ll}{2}/u.test(wordsOf(text));

/** The rules that a text breaks. */
function brokenRules(key: string, text: string, rules: LanguageRules): string[] {
  const english = enTranslation[key] ?? key;
  const model = WORDED_FREELY.includes(key) ? key : english;
  const has = (pattern: RegExp) => found(text, pattern).join();
  const needs = (pattern: RegExp) => found(model, pattern).join();
  const addedBreaks = found(text, /\n/g).length - found(model, /\n/g).length;
  const mayBeEnglish = rules.sameAsEnglish.includes(key) || !hasWords(english);
  const isEnglish = text === english || text === key;

  const holds = {
    'no text is empty': text.trim() !== '',
    'no identifier is its own text': !(IDENTIFIER.test(key) && text === key),
    'the placeholders are those of the English text':
      found(text, PLACEHOLDERS).sort().join() === found(model, PLACEHOLDERS).sort().join(),
    'the tags are those of the English text, in their order': has(TAGS) === needs(TAGS),
    'a highlighted span holds a placeholder':
      found(text, /<highlight>[^<]*\{\{[^<]*</g).length === found(text, /<highlight>/g).length,
    'line breaks stay': addedBreaks === 0 || (addedBreaks === 1 && MAY_BREAK.includes(key)),
    'blanks at the ends are those of the key': [key, english].some(
      (source) =>
        source.startsWith(' ') === text.startsWith(' ') && source.endsWith(' ') === text.endsWith(' '),
    ),
    'the name Wexly stays': !key.includes('Wexly') || text.includes('Wexly'),
    'only listed texts stay English': !isEnglish || mayBeEnglish,
    'a text listed as English is English': isEnglish || !rules.sameAsEnglish.includes(key),
    "texts are in the language's script": mayBeEnglish || (rules.script?.test(text) ?? true),
    ...Object.fromEntries(
      rules.never.map(({ rule, pattern, except = [] }) => [
        rule,
        isEnglish || except.includes(key) || wordsOf(text).search(pattern) < 0,
      ]),
    ),
  };
  return Object.entries(holds).flatMap(([rule, isKept]) => (isKept ? [] : rule));
}

/** What is wrong with a table, one line for each key and rule. */
export function findFaults(table: TranslationTable, keys: string[], rules: LanguageRules): string[] {
  const wanted = new Set(keys);
  const line = (key: string, rule: string) => `${JSON.stringify(key)}: ${rule}`;
  return [
    ...keys.flatMap((key) =>
      Object.hasOwn(table, key)
        ? brokenRules(key, table[key]!, rules).map((rule) => line(key, rule))
        : line(key, 'every key has a text'),
    ),
    ...[...Object.keys(table), ...rules.sameAsEnglish]
      .filter((key) => !wanted.has(key))
      .map((key) => line(key, 'the app looks every key up')),
  ];
}
