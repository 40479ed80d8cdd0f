import type Token from 'markdown-it/lib/token.mjs';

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
  | { kind: 'rule' }
  /** A blank line. */
  | { kind: 'gap' };

type Marks = Omit<Piece, 'text' | 'role'>;

/** How the texts between the marks of markdown are read. */
export type ReadRun = (token: Token, marks: Marks) => Pick<Piece, 'text' | 'role'>[];

/** A link to any other address stays plain text. */
type IsLink = (url: string) => boolean;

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

const hasLookOf = (piece: Piece, other: Piece): boolean =>
  piece.role === other.role &&
  piece.isStrong === other.isStrong &&
  piece.isItalic === other.isItalic &&
  piece.isStruck === other.isStruck &&
  piece.link === other.link;

/** As few pieces as there are looks: each is an element of its own on the screen. */
function readPieces(tokens: Token[], outer: Marks, readRun: ReadRun, isLink: IsLink): Piece[] {
  const pieces: Piece[] = [];
  const stack = [outer];
  /** Line breaks that wait for the next words. */
  let breaks = 0;
  let isAfterQuote = false;

  function add(piece: Piece): void {
    const last = pieces.at(-1);
    const text = breaks > 0 ? piece.text.trimStart() : piece.text;
    if (!text) return;
    isAfterQuote = false;
    if (last && breaks > 0) last.text = last.text.trimEnd() + '\n'.repeat(Math.min(2, breaks));
    breaks = 0;
    if (last && hasLookOf(last, piece)) last.text += text;
    else pieces.push({ ...piece, text });
  }

  for (const token of tokens) {
    const marks = stack.at(-1)!;
    if (token.nesting > 0) stack.push({ ...marks, ...opened[token.type]?.(token, isLink) });
    else if (token.nesting < 0) stack.pop();
    else if (token.type === 'softbreak' || token.type === 'hardbreak') {
      breaks += 1;
    } else if (token.type === 'code_inline') {
      add({ ...marks, text: token.content, role: 'code' });
    } else if (token.type !== 'image') {
      // What is said in one line has that line to itself.
      const isQuote = token.type === 'quote' && !token.content.includes('\n');
      if (isQuote && !isAfterQuote) breaks += 1;
      for (const run of readRun(token, marks)) add({ ...marks, ...run });
      if (isQuote) {
        breaks += 1;
        isAfterQuote = true;
      }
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
      blocks.push({ kind: 'code', text: token.content.trimEnd() });
    } else if (token.type === 'hr') {
      blocks.push({ kind: 'rule' });
    } else if (token.type === 'gap') {
      blocks.push({ kind: 'gap' });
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
