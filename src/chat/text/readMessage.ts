import { maskTextWithPlatform } from '#/ui/text/maskText';
import type { ReadingState } from './blocksPlugin';
import { chatMarkdownParser } from './chatMarkdownParser';
import { convertCinemaXmlToMarkdown } from './cinemaScript';
import { sanitizeTextForRender, stripMarkdownImages, transformQuotes } from './messageText';
import { type Block, type Piece, type ReadRun, readMarkdown } from './readMarkdown';
import { remember } from './remember';

type Run = Pick<Piece, 'text' | 'role'>;

/** What is shown of a message, still with the marks of its looks. */
export const displayText = (text: string): string => {
  const script = convertCinemaXmlToMarkdown(sanitizeTextForRender(text));
  return transformQuotes(sanitizeTextForRender(stripMarkdownImages(script)));
};

/** A text without quotes and actions is speech from end to end. */
function isAllSpeech(text: string, isGrowing: boolean): boolean {
  const asterisk = text.indexOf('*');
  if (asterisk >= 0 && (isGrowing || text.includes('*', asterisk + 1))) return false;
  const quote = text.indexOf('"');
  const hasQuotes = quote >= 0 && (isGrowing || text.includes('"', quote + 1));
  return !(hasQuotes && /[A-Za-z0-9,.?!]/.test(text.slice(quote + 1)));
}

/** Speech, except for what is done while speaking: "Come *waves* here". */
function readQuote(text: string): Run[] {
  return text
    .replace(/\n+/g, '\n')
    .split(/(\*[\s\S]*?\*)/)
    .map((run, index) =>
      index % 2 && !run.includes('\n')
        ? { text: run.replaceAll('*', ''), role: 'italic' }
        : { text: run, role: 'speech' },
    );
}

/** Narration, and the quotes that the parser has left in it. */
function readPlain(text: string): Run[] {
  return text
    .replace(/\\"|&quot;|&#34;/g, '"')
    .split(/("[^"]*"|“[^”]*”|«[^»]*»)/)
    .map((run, index) => ({ text: run, role: index % 2 && run.slice(1, -1).trim() ? 'speech' : 'normal' }));
}

/** "```" is a panel without a word. As a message it is an answer, and shown as it was written. */
const isEmpty = (block: Block): boolean =>
  (block.kind === 'code' && !block.text) || (block.kind === 'quote' && block.blocks.every(isEmpty));

function readBlocks(text: string, isSpeech: boolean, mask = false, env: ReadingState = {}): Block[] {
  const masked = (run: Run): Run => (mask ? { ...run, text: maskTextWithPlatform(run.text) } : run);
  const readRun: ReadRun = ({ type, content }) => {
    if (type === 'quote') return readQuote(content).map(masked);
    const plain = masked({ text: content, role: 'speech' });
    return isSpeech ? [plain] : readPlain(plain.text);
  };
  return readMarkdown(chatMarkdownParser.parse(text, env), readRun);
}

/** A finished message. With `mask`, sensitive words are hidden where the store asks for that. */
export const readMessage = remember((text, mask?: boolean): Block[] => {
  const shown = displayText(text);
  const isSpeech = isAllSpeech(shown, false);
  const blocks = readBlocks(shown, isSpeech, mask);
  if (!shown.trim() || !blocks.every(isEmpty)) return blocks;
  const whole = mask ? maskTextWithPlatform(shown) : shown;
  return [{ kind: 'text', pieces: [{ text: whole, role: isSpeech ? 'speech' : 'normal' }] }];
});

/** An address that isn't whole, and a picture without one. */
const HALF_ADDRESS = /(?:!\[[^\]]*(?:\]\(?[^)\s]*)?|\]\([^)\s]*)$/;
/** Marks that may yet begin a block or end emphasis: they wait for what follows. */
const HALF_MARK = /^[ \t]*(?:\d+[.)]?)?[-+*#>|`~_=: \t]*$(?![\s\S])|[*_~`]+$(?![\s\S])/m;
/** Blank lines before a line that isn't set in, as what belongs to the item of a list is. */
const GAPS = /\n(?:[ \t]*\n)+(?=\S)/g;

const readPart = remember((text, isSpeech: boolean, counted: number) => {
  const env: ReadingState = { isGrowing: true, counted };
  const blocks = readBlocks(text, isSpeech, false, env);
  if (blocks.length > 0 && text.startsWith('\n')) blocks.unshift({ kind: 'gap' });
  return { ...env, blocks };
});

/**
 * A message that is still being written, as it will be read once it is whole. It comes in parts, and those that have
 * ended stay the same objects: only the newest is read and drawn anew with every few letters.
 */
export function readGrowing(text: string): Block[][] {
  const shown = displayText(text.replace(HALF_ADDRESS, '')).replace(HALF_MARK, '').trimStart();
  const isSpeech = isAllSpeech(shown, true);
  const parts: Block[][] = [];
  let start = 0;
  let counted = 0;
  for (const { index } of shown.matchAll(GAPS)) {
    const read = readPart(shown.slice(start, index), isSpeech, counted);
    if (read.isOpen) continue;
    parts.push(read.blocks);
    start = index;
    counted = read.counted ?? 0;
  }
  return [...parts, readPart(shown.slice(start), isSpeech, counted).blocks];
}
