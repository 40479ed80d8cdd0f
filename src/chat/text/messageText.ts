import { extractCinemaTtsText, isCinemaMessage } from './cinemaScript';

// Replies are role play: speech stands between double quotes, actions between asterisks. These functions
// prepare such a text for the screen, which colours speech, and for the voice, which speaks nothing else.

/** Stands for a blank line while a text goes through the markdown parser. */
export const NEW_LINE = '{{NEWLINE}}';

interface QuotedMatch {
  /** The quote with its marks. */
  match: string;
  content: string;
  index: number;
}

/** Any of them opens a quote, and any closes it: writers mix them. */
const QUOTES = '"\u201C\u201D\u00AB\u00BB';
const isQuoteChar = (char: string): boolean => QUOTES.includes(char);

// The phone's engine compiles a pattern each time it comes past it, and this one is large.
const LETTER_OR_NUMBER = /[\p{L}\p{N}]/u;

/** Quotes around dots or blanks alone are no speech. */
export const hasLetterOrNumber = (text: string): boolean => LETTER_OR_NUMBER.test(text);

/** Only a letter begins one: "I <3 you" has none. */
export const TAGS = /<\/?[a-z][^<>]*>/gi;

/** Drops what no font draws, and knows only one line break. */
export const sanitizeTextForRender = (text?: string | null): string =>
  // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what it is for
  (text ?? '').replace(/[\0-\x08\x0B\x0C\x0E-\x1F\x7F]/g, '').replace(/[\u2028\u2029]/g, '\n');

/** An address may have one pair of parentheses inside. What is left without an address goes too. */
export const stripMarkdownImages = (text?: string | null): string =>
  (text ?? '').replace(/!\[[^\]]*\]\((?:[^()]|\([^()]*\))*\)/g, '').replace(/!\[[^\]]*\]/g, '');

export const transformQuotes = (text: string): string => text.replace(/[\u201C\u201D\u00AB\u00BB]/g, '"');

/** A quote ends in its line. */
export function collectQuotedMatches(text: string): QuotedMatch[] {
  const matches: QuotedMatch[] = [];
  let start = 0;
  while (start < text.length) {
    if (!isQuoteChar(text[start]!)) {
      start += 1;
      continue;
    }
    let end = start + 1;
    while (end < text.length && text[end] !== '\n' && !isQuoteChar(text[end]!)) end += 1;
    const content = text.slice(start + 1, end);
    if (end === text.length || text[end] === '\n') {
      start = end + 1;
    } else if (hasLetterOrNumber(content)) {
      matches.push({ match: text.slice(start, end + 1), content, index: start });
      start = end + 1;
    } else {
      // The mark that closed nothing may open the next quote.
      start = end;
    }
  }
  return matches;
}

export function replaceQuotedMatches(
  text: string,
  replace: (match: string, content: string, index: number, text: string) => string,
): string {
  let result = '';
  let end = 0;
  for (const { match, content, index } of collectQuotedMatches(text)) {
    result += text.slice(end, index) + replace(match, content, index, text);
    end = index + match.length;
  }
  return result + text.slice(end);
}

export const separateQuotesIntoParagraphs = (text: string): string =>
  replaceQuotedMatches(text, (match, _, index) => {
    const end = index + match.length;
    // Marks of emphasis count only beside their words.
    if (/[*_~]/.test(text[end] ?? '') && text[index - 1] === text[end]) return match;
    const before = index > 0 ? '\n' : '';
    const after = end < text.length ? '\n' : '';
    return before + match + after;
  })
    .replace(/\n{2,}/g, NEW_LINE)
    .replace(/(?:\{\{NEWLINE\}\}){2,}/g, NEW_LINE);

const settleStops = (text: string): string =>
  text
    .replace(/\u2026/g, '...')
    .replace(/\.{2,}/g, '.')
    .replace(/\s+/g, ' ')
    .trim();

/** What is said aloud; empty for a reply that only acts. */
export function extractTtsText(message?: string | null): string {
  const clean = sanitizeTextForRender(message);
  if (isCinemaMessage(clean)) return settleStops(extractCinemaTtsText(clean));
  const text = transformQuotes(
    clean
      .replace(/```[\s\S]*?```/g, '')
      .replace(/`[^`]+`/g, '')
      .replace(/^\t.*$/gm, ''),
  );
  const speech = collectQuotedMatches(text).map(({ match }) => match.replace(/\*[\s\S]*?\*/g, ''));
  if (speech.length === 0 && /\*[\s\S]*\*/.test(text)) return '';
  return settleStops((speech.length > 0 ? speech.join(' . ') : text).replace(TAGS, ''));
}
