import { restoreBlankLines } from './readMarkdown';

/** A run of the line that is still being written. */
export interface StreamingToken {
  type: 'text' | 'quote' | 'italic';
  text: string;
}

export function appendStreamingToken(
  tokens: StreamingToken[],
  type: StreamingToken['type'],
  text: string,
): void {
  const last = tokens.at(-1);
  if (last?.type === type) last.text += text;
  else if (text) tokens.push({ type, text });
}

/** Splits off what stands between asterisks; an open run counts as closed, since its end is still to come. */
export function tokenizeItalicSegment(
  segment: string,
  tokens: StreamingToken[],
  type: 'text' | 'quote',
): void {
  let rest = segment;
  while (rest) {
    const start = rest.indexOf('*');
    if (start < 0) {
      appendStreamingToken(tokens, type, rest);
      return;
    }
    const end = rest.indexOf('*', start + 1);
    appendStreamingToken(tokens, type, rest.slice(0, start));
    if (end < 0) {
      const open = rest.slice(start + 1);
      appendStreamingToken(tokens, open ? 'italic' : type, open || '*');
      return;
    }
    if (end === start + 1) appendStreamingToken(tokens, type, '**');
    else appendStreamingToken(tokens, 'italic', rest.slice(start + 1, end));
    rest = rest.slice(end + 1);
  }
}

/** Reads an unfinished line without the markdown parser, which would be asked anew for every few letters. */
export function tokenizeStreamingText(line: string, isVoice: boolean): StreamingToken[] {
  const tokens: StreamingToken[] = [];
  let rest = restoreBlankLines(line);
  while (rest && !isVoice) {
    const start = rest.indexOf('"');
    if (start < 0) {
      tokenizeItalicSegment(rest, tokens, 'text');
      return tokens;
    }
    tokenizeItalicSegment(rest.slice(0, start), tokens, 'text');
    const end = rest.indexOf('"', start + 1);
    const quote = end < 0 ? rest.slice(start) : rest.slice(start, end + 1);
    appendStreamingToken(tokens, 'quote', quote);
    rest = end < 0 ? '' : rest.slice(end + 1);
  }
  appendStreamingToken(tokens, 'quote', rest);
  return tokens;
}
