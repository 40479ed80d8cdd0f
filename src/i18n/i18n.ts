import { createStore } from 'zustand/vanilla';
import { setPageLanguage } from '#/platform/drawing/fonts';
import { loadDateLocale } from './dateLocale';
import { isSupported } from './languages';
import { tableLoaders } from './tableLoaders';
import { enTranslation } from './tables/en';
import { type Translate, type TranslationTable, translator } from './translate';

/** A language as screens show it. After every change `t` is another function, so that texts are drawn anew. */
export interface Translation {
  readonly language: string;
  readonly t: Translate;
}

const tables = new Map<string, TranslationTable>([['en', enTranslation]]);

/** Where a text is looked for: in the language's own table, in that of its base language, in the English one. */
const chainOf = (language: string): string[] =>
  [...new Set([language, language.split('-')[0]!, 'en'])].filter(isSupported);

function translationIn(language: string): Translation {
  const chain = chainOf(language).map((code) => tables.get(code));
  return { language, t: translator(chain.filter((table) => table !== undefined)) };
}

function loadTable(code: string): Promise<void> | undefined {
  if (tables.has(code)) return undefined;
  return tableLoaders[code]?.().then(
    (table) => {
      tables.set(code, table);
    },
    (error) => console.warn(`The texts in "${code}" could not be loaded:`, error),
  );
}

/** What screens show now; they read it through `useTranslation`. */
export const shownTranslation = createStore<Translation>()(() => translationIn('en'));

shownTranslation.subscribe(({ language }) => setPageLanguage(language));

let chosen = 'en';

/** The app's language, for code outside the screens. */
export const i18n = {
  /** The chosen language, as requests name it; its texts may still be on their way. */
  get language(): string {
    return chosen;
  },

  t: ((key, values) => shownTranslation.getState().t(key, values)) as Translate,

  /** At once, or as soon as the texts of the language are loaded. */
  async changeLanguage(code: string): Promise<void> {
    const language = code.toLowerCase();
    chosen = language;
    const loads = [loadDateLocale(language), ...chainOf(language).map(loadTable)].filter(Boolean);
    if (loads.length > 0) await Promise.all(loads);
    else if (language === shownTranslation.getState().language) return;
    if (language === chosen) shownTranslation.setState(translationIn(language), true);
  },
};
