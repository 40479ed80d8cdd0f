import { getDeviceLocales } from '#/platform/device/locales';

/** Every language that the app can be shown in. */
export const SUPPORTED_LANGUAGES = [
  'en',
  'de',
  'ko',
  'pt',
  'ru',
  'fr',
  'ja',
  'es',
  'it',
  'zh-tw',
  'nl',
  'cs',
  'fi',
  'fil',
  'pl',
  'hu',
  'ro',
  'no',
  'da',
  'sv',
  'th',
  'vi',
  'id',
  'ms',
  'pt-br',
  'tr',
] as const;

export type Language = (typeof SUPPORTED_LANGUAGES)[number];

export const isSupported = (code: string): code is Language =>
  (SUPPORTED_LANGUAGES as readonly string[]).includes(code);

const lower = (code: string) => code.toLowerCase().replaceAll('_', '-');

/** The supported language nearest to a locale code such as "pt_BR" or "de-AT". */
export function normalizeLanguageCode(code: string | null | undefined): Language {
  const tag = lower(code || 'en');
  if (isSupported(tag)) return tag;
  const base = tag.split('-')[0]!;
  if (isSupported(base)) return base;
  return base === 'zh' ? 'zh-tw' : 'en';
}

/** The language to start in. Who reads simplified Chinese is better served by English than by the traditional script. */
export function getDeviceLanguage(): Language {
  const locale = getDeviceLocales()[0];
  console.log('defaultLanguage', locale?.languageTag);
  const tag = lower(locale?.languageTag || locale?.languageCode || 'en');
  return tag.startsWith('zh') && !/zh-(hant|tw|hk)/.test(tag) ? 'en' : normalizeLanguageCode(tag);
}
