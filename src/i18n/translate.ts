/** Texts of one language by their key: the English text as the code writes it, or an identifier. */
export type TranslationTable = Readonly<Record<string, string>>;

export type Values = Readonly<Record<string, string | number | null | undefined>>;

export type Translate = (key: string, values?: Values) => string;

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
