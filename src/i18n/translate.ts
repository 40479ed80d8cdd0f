import type { TextKey } from './i18nKey';

/** Texts of one language by their key: the English text as the code writes it, or an identifier. */
export type TranslationTable = Readonly<Record<string, string>>;

export type Values = Readonly<Record<string, string | number | null | undefined>>;

/** Empty in an editor. While the types are checked, `scripts/texts.mjs` adds the `keys` that it found in the code. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declaration merging
export interface FoundTexts {}

/** A key written out in the call. One that the script can't see there, such as a plain string, is refused. */
type WrittenKey = FoundTexts extends { keys: infer Keys extends string } ? Keys : string;

export type Translate = (key: WrittenKey | TextKey, values?: Values) => string;

/**
 * Looks a key up in one table after the other; a key that none holds is itself the text. Keys are matched
 * whole, so that a sentence may hold any character.
 */
export function translator(tables: TranslationTable[]): Translate {
  return (key, values) => {
    const table = tables.find((entry) => Object.hasOwn(entry, key));
    const text = table?.[key] ?? key;
    return values ? fill(text, values) : text;
  };
}

/** A placeholder without a value stays visible, one whose value is empty goes; what is filled in is left as it is. */
function fill(text: string, values: Values): string {
  return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  );
}
