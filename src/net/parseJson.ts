const LONG_INTEGER_LIKELY = /[[:,]\s*-?\d{16}/;
const TEXT_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]{15,}/g;
const LONG_INTEGER = /^-?\d{16,}$/;

/**
 * One letter with thousands of accents keeps a page busy for minutes, as does an emoji with thousands of skin tones, also
 * with unseen signs between them. Unicode's own limit for streams is 30.
 */
const MARK = String.raw`(?:[\p{M}\p{Cf}\p{EMod}]|\\u03[0-6][\da-fA-F])`;
const PILED_MARKS = new RegExp(`(${MARK}{30})${MARK}+`, 'gu');
const PILED_MARKS_LIKELY = /[\u00ad-\uffff]{30}|\\u03/;

/**
 * JSON as the service sends it. Integers that a number cannot hold exactly, such as user ids, become decimal
 * text; parsed as numbers they would silently turn into somebody else's. No letter keeps more than 30 marks.
 */
// biome-ignore lint/suspicious/noExplicitAny: like JSON.parse
export function parseJson(json: string): any {
  const text = PILED_MARKS_LIKELY.test(json) ? json.replace(PILED_MARKS, '$1') : json;
  if (!LONG_INTEGER_LIKELY.test(text)) return JSON.parse(text);
  return JSON.parse(
    text.replace(TEXT_OR_NUMBER, (part) =>
      LONG_INTEGER.test(part) && !Number.isSafeInteger(Number(part)) ? `"${part}"` : part,
    ),
  );
}
