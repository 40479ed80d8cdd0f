const LONG_INTEGER_LIKELY = /[[:,]\s*-?\d{16}/;
const TEXT_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]{15,}/g;
const LONG_INTEGER = /^-?\d{16,}$/;

/**
 * JSON as the service sends it. Integers that a number cannot hold exactly, such as user ids, become decimal
 * text; parsed as numbers they would silently turn into somebody else's.
 */
// biome-ignore lint/suspicious/noExplicitAny: like JSON.parse
export function parseJson(text: string): any {
  if (!LONG_INTEGER_LIKELY.test(text)) return JSON.parse(text);
  return JSON.parse(
    text.replace(TEXT_OR_NUMBER, (part) =>
      LONG_INTEGER.test(part) && !Number.isSafeInteger(Number(part)) ? `"${part}"` : part,
    ),
  );
}
