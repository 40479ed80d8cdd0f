import type { TranslationTable } from './translate';

/**
 * Every table but the English one by its language, loaded when that is first shown: all of them together
 * are several times as large as the rest of the app before its first screen.
 */
export const tableLoaders: Record<string, (() => Promise<TranslationTable>) | undefined> = {
  da: async () => (await import('./tables/da')).daTranslation,
  de: async () => (await import('./tables/de')).deTranslation,
  es: async () => (await import('./tables/es')).esTranslation,
  fi: async () => (await import('./tables/fi')).fiTranslation,
  fr: async () => (await import('./tables/fr')).frTranslation,
  hu: async () => (await import('./tables/hu')).huTranslation,
  it: async () => (await import('./tables/it')).itTranslation,
  ja: async () => (await import('./tables/ja')).jaTranslation,
  ko: async () => (await import('./tables/ko')).koTranslation,
  nl: async () => (await import('./tables/nl')).nlTranslation,
  no: async () => (await import('./tables/no')).noTranslation,
  pt: async () => (await import('./tables/pt')).ptTranslation,
  'pt-br': async () => (await import('./tables/pt-br')).ptBrTranslation,
  ro: async () => (await import('./tables/ro')).roTranslation,
  ru: async () => (await import('./tables/ru')).ruTranslation,
  sv: async () => (await import('./tables/sv')).svTranslation,
  th: async () => (await import('./tables/th')).thTranslation,
  tr: async () => (await import('./tables/tr')).trTranslation,
  'zh-tw': async () => (await import('./tables/zh-tw')).zhTwTranslation,
};
