import type { TranslationTable } from './translate';

/**
 * Every table but the English one by its language, loaded when that is first shown: all of them together
 * are several times as large as the rest of the app before its first screen.
 */
export const tableLoaders: Record<string, (() => Promise<TranslationTable>) | undefined> = {
  cs: async () => (await import('./tables/cs')).csTranslation,
  da: async () => (await import('./tables/da')).daTranslation,
  de: async () => (await import('./tables/de')).deTranslation,
  es: async () => (await import('./tables/es')).esTranslation,
  fi: async () => (await import('./tables/fi')).fiTranslation,
  fil: async () => (await import('./tables/fil')).filTranslation,
  fr: async () => (await import('./tables/fr')).frTranslation,
  hu: async () => (await import('./tables/hu')).huTranslation,
  id: async () => (await import('./tables/id')).idTranslation,
  it: async () => (await import('./tables/it')).itTranslation,
  ja: async () => (await import('./tables/ja')).jaTranslation,
  ko: async () => (await import('./tables/ko')).koTranslation,
  ms: async () => (await import('./tables/ms')).msTranslation,
  nl: async () => (await import('./tables/nl')).nlTranslation,
  no: async () => (await import('./tables/no')).noTranslation,
  pl: async () => (await import('./tables/pl')).plTranslation,
  pt: async () => (await import('./tables/pt')).ptTranslation,
  'pt-br': async () => (await import('./tables/pt-br')).ptBrTranslation,
  ro: async () => (await import('./tables/ro')).roTranslation,
  ru: async () => (await import('./tables/ru')).ruTranslation,
  sv: async () => (await import('./tables/sv')).svTranslation,
  th: async () => (await import('./tables/th')).thTranslation,
  tr: async () => (await import('./tables/tr')).trTranslation,
  vi: async () => (await import('./tables/vi')).viTranslation,
  'zh-tw': async () => (await import('./tables/zh-tw')).zhTwTranslation,
};
