import dayjs from 'dayjs';
import { sanitizeTextForRender } from '#/chat/text/messageText';
import { findHits } from '#/chat/view/words/findHits';
import { formatDigits } from '#/ui/text/times';

const SENTENCE_ENDS = '。！？!?；;\n';
const LONGEST_SENTENCE = 120;
/** What is shown around a hit in a longer sentence. */
const BEFORE = 28;
const AFTER = 48;

export const normalizeSearchText = (text: string): string =>
  sanitizeTextForRender(text).replace(/\s+/g, ' ').trim();

/** The sentence around a span, with the mark that ends it. */
export function getSentenceBounds(text: string, start: number, end: number) {
  let left = start;
  while (left > 0 && !SENTENCE_ENDS.includes(text[left - 1]!)) left -= 1;
  let right = end;
  while (right < text.length && !SENTENCE_ENDS.includes(text[right]!)) right += 1;
  return { left, right: Math.min(right + 1, text.length) };
}

/** The part of a message around the query's first hit. */
export function buildSnippet(content: string, query: string): string {
  const text = normalizeSearchText(content);
  const term = query.trim();
  if (!text || !term) return '';
  const [before = '', hit] = findHits(text, term);
  if (!hit) return text;

  const [start, end] = [before.length, before.length + hit.length];
  const { left, right } = getSentenceBounds(text, start, end);
  const isShort = text.slice(left, right).trim().length <= LONGEST_SENTENCE;
  const [from, to] = isShort ? [left, right] : [Math.max(0, start - BEFORE), end + AFTER];
  return `${from > 0 ? '…' : ''}${text.slice(from, to).trim()}${to < text.length ? '…' : ''}`;
}

export function formatSearchTime(seconds: number, language = 'en'): string {
  const time = dayjs.unix(seconds);
  const days = (Date.now() - time.valueOf()) / 86_400_000;
  if (days < 0 || days >= 365) return time.format('YYYY/MM/DD');
  return days < 1 ? time.format('HH:mm') : formatDigits(time, 'MM/DD', language);
}
