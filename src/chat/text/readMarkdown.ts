import type Token from 'markdown-it/lib/token.mjs';
import { NEW_LINE } from './messageText';

/** Who speaks: it decides the colour, weight and face of a text. */
export type Role = 'normal' | 'speech' | 'italic' | 'code';

/** A run of text that is drawn in one style. */
export interface Piece {
  text: string;
  role: Role;
  isStrong?: boolean;
  isItalic?: boolean;
  isStruck?: boolean;
  /** An address that a tap opens. */
  link?: string;
}

export type Block =
  | { kind: 'text'; pieces: Piece[] }
  | { kind: 'code'; text: string }
  | { kind: 'picture'; url: string }
  | { kind: 'quote'; blocks: Block[] }
  | { kind: 'table'; rows: Piece[][][] }
  | { kind: 'rule' };

type Marks = Omit<Piece, 'text' | 'role'>;

/** How the texts between the marks of markdown are read. */
export type ReadRun = (token: Token, marks: Marks) => Pick<Piece, 'text' | 'role'>[];

/** A link to any other address stays plain text. */
type IsLink = (url: string) => boolean;

/** Brings back the blank lines that went through the parser as markers. */
export const restoreBlankLines = (text: string): string => text.replaceAll(NEW_LINE, '\n\n');

export const isWebAddress = (url: string): boolean => /^https?:\/\//i.test(url);

/** What each opening mark does to the text up to its closing one. */
const opened: Record<string, (token: Token, isLink: IsLink) => Marks> = {
  strong_open: () => ({ isStrong: true }),
  em_open: () => ({ isItalic: true }),
  s_open: () => ({ isStruck: true }),
  link_open: (token, isLink) => {
    const link = token.attrGet('href') ?? '';
    return isLink(link) ? { link } : {};
  },
};

function readPieces(tokens: Token[], outer: Marks, readRun: ReadRun, isLink: IsLink): Piece[] {
  const pieces: Piece[] = [];
  const stack = [outer];
  for (const token of tokens) {
    const marks = stack.at(-1)!;
    if (token.nesting > 0) stack.push({ ...marks, ...opened[token.type]?.(token, isLink) });
    else if (token.nesting < 0) stack.pop();
    else if (token.type === 'softbreak' || token.type === 'hardbreak') {
      pieces.push({ text: '\n', role: 'normal' });
    } else if (token.type === 'code_inline') {
      pieces.push({ ...marks, text: restoreBlankLines(token.content), role: 'code' });
    } else if (token.type !== 'image') {
      for (const run of readRun(token, marks)) if (run.text) pieces.push({ ...marks, ...run });
    }
  }
  return pieces;
}

/** The parser's tokens as blocks to draw one below the other. Lists are drawn without their markers. */
export function readMarkdown(tokens: Token[], readRun: ReadRun, isLink = isWebAddress): Block[] {
  const stack: Block[][] = [[]];
  let table: Piece[][][] | undefined;
  let isHeading = false;
  for (const token of tokens) {
    const blocks = stack.at(-1)!;
    if (token.type === 'inline') {
      const children = token.children ?? [];
      const pieces = readPieces(children, isHeading ? { isStrong: true } : {}, readRun, isLink);
      if (table) table.at(-1)?.push(pieces);
      else if (pieces.length > 0) blocks.push({ kind: 'text', pieces });
      for (const child of children) {
        const url = child.type === 'image' ? child.attrGet('src') : undefined;
        if (url && isWebAddress(url)) blocks.push({ kind: 'picture', url });
      }
    } else if (token.type === 'heading_open' || token.type === 'heading_close') {
      isHeading = token.nesting > 0;
    } else if (token.type === 'fence' || token.type === 'code_block') {
      blocks.push({ kind: 'code', text: restoreBlankLines(token.content).trimEnd() });
    } else if (token.type === 'hr') {
      blocks.push({ kind: 'rule' });
    } else if (token.type === 'blockquote_open') {
      const inner: Block[] = [];
      blocks.push({ kind: 'quote', blocks: inner });
      stack.push(inner);
    } else if (token.type === 'blockquote_close') {
      stack.pop();
    } else if (token.type === 'table_open') {
      table = [];
      blocks.push({ kind: 'table', rows: table });
    } else if (token.type === 'table_close') {
      table = undefined;
    } else if (token.type === 'tr_open') {
      table?.push([]);
    }
  }
  return stack[0]!;
}
