import { maskTextWithPlatform } from '#/ui/text/maskText';
import { chatMarkdownParser } from './chatMarkdownParser';
import { convertCinemaXmlToMarkdown } from './cinemaScript';
import {
  NEW_LINE,
  sanitizeTextForRender,
  separateQuotesIntoParagraphs,
  stripMarkdownImages,
  transformQuotes,
} from './messageText';
import { type Block, type Piece, type ReadRun, readMarkdown, restoreBlankLines } from './readMarkdown';
import { remember } from './remember';

type Run = Pick<Piece, 'text' | 'role'>;

/**
 * A panel of code with its fences in lines of their own, the last of which may be yet to come; or blank lines. Code
 * that ends in the middle of a line, and a row of tildes between two scenes, are none.
 */
const PANEL_OR_GAP = /\n*^ {0,3}```[^\n`]*\n(?:(?!```)[\s\S])*(?:^ {0,3}``` *$\n*|(?![\s\S]))|\n{2,}/gm;

/** The parser shows nothing of a fence's own line, which may name a language: any other words begin the panel. */
const openPanel = (panel: string): string =>
  panel.replace(/^(\s*```)([\w+#-]*[ \r]*\n)?\n*/, (_, fence, language = '\n') => fence + language);

const freePanels = (text: string): string =>
  restoreBlankLines(text).replace(PANEL_OR_GAP, (match) =>
    match.includes('```') ? openPanel(match) : NEW_LINE,
  );

export const displayText = (text: string): string => {
  const script = convertCinemaXmlToMarkdown(sanitizeTextForRender(text));
  const clean = transformQuotes(sanitizeTextForRender(stripMarkdownImages(script)));
  return freePanels(separateQuotesIntoParagraphs(clean));
};

/** A text without quotes and actions is speech from end to end. */
export function isAllSpeech(text: string, isStreaming: boolean): boolean {
  const asterisk = text.indexOf('*');
  if (asterisk >= 0 && (isStreaming || text.includes('*', asterisk + 1))) return false;
  const quote = text.indexOf('"');
  const hasQuotes = quote >= 0 && text.includes('"', quote + 1);
  return !(hasQuotes && /[A-Za-z0-9,.?!]/.test(text.slice(quote + 1)));
}

/** Speech, except for what is done while speaking: "Come *waves* here". */
function readQuote(text: string): Run[] {
  return text
    .replaceAll(NEW_LINE, '\n')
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

/** Of a text that is still being written, the part up to its last line break. */
export function readBlocks(text: string, isSpeech: boolean, mask: boolean): Block[] {
  const masked = (run: Run): Run => (mask ? { ...run, text: maskTextWithPlatform(run.text) } : run);
  const readRun: ReadRun = ({ type, content }) => {
    if (type === 'quote') return readQuote(content).map(masked);
    const plain = masked({ text: restoreBlankLines(content), role: 'speech' });
    return isSpeech ? [plain] : readPlain(plain.text);
  };
  return readMarkdown(chatMarkdownParser.parse(text, {}), readRun);
}

/** "5." is a list without a word. As a message it is an answer, and shown as it was written. */
const isEmpty = (block: Block): boolean =>
  (block.kind === 'code' && !block.text) || (block.kind === 'quote' && block.blocks.every(isEmpty));

const readWhole = (mask: boolean) =>
  remember((text): Block[] => {
    const shown = displayText(text);
    const isSpeech = isAllSpeech(shown, false);
    const blocks = readBlocks(shown, isSpeech, mask);
    if (!shown.trim() || !blocks.every(isEmpty)) return blocks;
    const whole = restoreBlankLines(shown);
    const piece: Run = {
      text: mask ? maskTextWithPlatform(whole) : whole,
      role: isSpeech ? 'speech' : 'normal',
    };
    return [{ kind: 'text', pieces: [piece] }];
  });

const readUnmasked = readWhole(false);
const readMasked = readWhole(true);

/** A finished message. With `mask`, sensitive words are hidden where the store asks for that. */
export const readMessage = (text: string, mask = false): Block[] =>
  mask ? readMasked(text) : readUnmasked(text);
