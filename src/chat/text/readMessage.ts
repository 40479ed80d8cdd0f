import { maskTextWithPlatform } from '#/ui/text/maskText';
import { chatMarkdownParser } from './chatMarkdownParser';
import { convertCinemaXmlToMarkdown } from './cinemaScript';
import { sanitizeTextForRender, stripMarkdownImages, transformQuotes } from './messageText';
import { type Block, type Piece, type ReadRun, readMarkdown } from './readMarkdown';
import { remember } from './remember';

type Run = Pick<Piece, 'text' | 'role'>;

const displayText = (text: string): string => {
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

function readBlocks(text: string, isSpeech: boolean, { mask = false, isGrowing = false }): Block[] {
  const masked = (run: Run): Run => (mask ? { ...run, text: maskTextWithPlatform(run.text) } : run);
  const readRun: ReadRun = ({ type, content }) => {
    if (type === 'quote') return readQuote(content).map(masked);
    const plain = masked({ text: content, role: 'speech' });
    return isSpeech ? [plain] : readPlain(plain.text);
  };
  const blocks = readMarkdown(chatMarkdownParser.parse(text, { isGrowing }), readRun);
  if (isGrowing || !text.trim() || !blocks.every(isEmpty)) return blocks;
  return [{ kind: 'text', pieces: [masked({ text, role: isSpeech ? 'speech' : 'normal' })] }];
}

const readWhole = (mask: boolean) =>
  remember((text): Block[] => {
    const shown = displayText(text);
    return readBlocks(shown, isAllSpeech(shown, false), { mask });
  });

const readUnmasked = readWhole(false);
const readMasked = readWhole(true);

/** A finished message. With `mask`, sensitive words are hidden where the store asks for that. */
export const readMessage = (text: string, mask = false): Block[] =>
  mask ? readMasked(text) : readUnmasked(text);

/** An address that isn't whole, and a picture without one. */
const HALF_ADDRESS = /(?:!\[[^\]]*(?:\]\(?[^)\s]*)?|\]\([^)\s]*)$/;
/** Marks that may yet begin a block or end emphasis: they wait for what follows. */
const HALF_MARK = /^[ \t]*(?:\d+[.)]?[ \t]*|[-+*#>|`~_=:][-+*#>|`~_=: \t]*)$(?![\s\S])|[*_~`]+$(?![\s\S])/m;

/** Nothing in it waits for what follows: each mark that can span paragraphs has its other one. */
const isComplete = (text: string): boolean => [...'"*_~`'].every((mark) => text.split(mark).length % 2 === 1);

/**
 * A message that is still being written, cut where its newest paragraph begins: that alone is read with every few
 * letters. A numbered one may go on with an earlier list.
 */
export function cutGrowingMessage(text: string) {
  const shown = displayText(text.replace(HALF_ADDRESS, '')).replace(HALF_MARK, '');
  const cut = shown.lastIndexOf('\n\n') + 2;
  const canCut = cut > 1 && isComplete(shown.slice(0, cut)) && !/^\s*\d/.test(shown.slice(cut));
  return {
    ended: canCut ? shown.slice(0, cut) : '',
    newest: canCut ? shown.slice(cut) : shown,
    isSpeech: isAllSpeech(shown, true),
  };
}

/** One part of a growing message, as it will be read once it is whole. */
export const readGrowing = (part: string, isSpeech: boolean): Block[] =>
  readBlocks(part, isSpeech, { isGrowing: true });
