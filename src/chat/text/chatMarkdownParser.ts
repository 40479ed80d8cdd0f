import MarkdownIt from 'markdown-it';
import type { RuleInline, RuleInline2 } from 'markdown-it/lib/parser_inline.mjs';
import { blocksPlugin } from './blocksPlugin';
import { hasLetterOrNumber } from './messageText';

const QUOTE = 0x22;

/** Where one of these stands, a rule of the parser may begin; plain text runs up to it. */
const TERMINATORS = new Set([...'\n!"#$%&*+-:<=>@[\\]^_`{}~'].map((char) => char.charCodeAt(0)));

const isTerminatorChar = (code: number): boolean => TERMINATORS.has(code);

/** Speech, up to the next quotation mark of its text. Nothing inside is read as markdown. */
const tokenizeQuote: RuleInline = (state, silent) => {
  if (silent || state.src.charCodeAt(state.pos) !== QUOTE) return false;
  const end = state.src.indexOf('"', state.pos + 1);
  const isOpen = end < 0 && !!state.env.isGrowing;
  if (!isOpen && (end < 0 || end >= state.posMax)) return false;
  const content = state.src.slice(state.pos, isOpen ? state.posMax : end + 1);
  if (hasLetterOrNumber(content)) {
    const token = state.push('quote', '"', 0);
    // What is done while speaking stands between asterisks, too.
    token.content = isOpen && content.split('*').length % 2 === 0 ? `${content}*` : content;
    token.markup = '""';
  } else if (!isOpen) {
    return false;
  }
  if (isOpen) state.env.isOpen = true;
  state.pos += content.length;
  return true;
};

/** As the parser's own rule, which would run over quotation marks. */
const text: RuleInline = (state, silent) => {
  let { pos } = state;
  while (pos < state.posMax && !isTerminatorChar(state.src.charCodeAt(pos))) pos += 1;
  if (pos === state.pos) return false;
  if (!silent) state.pending += state.src.slice(state.pos, pos);
  state.pos = pos;
  return true;
};

/** Closes the emphasis that a growing text has yet to close. */
const closeEmphasis: RuleInline2 = (state) => {
  if (!state.env.isGrowing) return false;
  for (const opener of [...state.delimiters].reverse()) {
    if (!opener.open || opener.end >= 0) continue;
    state.env.isOpen = true;
    state.push('text', '', 0);
    opener.end = state.delimiters.length;
    state.delimiters.push({ ...opener, token: state.tokens.length - 1, open: false, close: true, end: -1 });
  }
  return true;
};

const SPACELESS = /[\u3040-\u30FF\u3400-\u9FFF\uAC00-\uD7AF]/;

function quotePlugin(parser: MarkdownIt): void {
  // Markdown looks for blanks around emphasis, which Chinese and Japanese don't write.
  parser.inline.State = class extends parser.inline.State {
    override scanDelims(start: number, canSplitWord: boolean) {
      const run = super.scanDelims(start, canSplitWord);
      const [before = ' ', after = ' '] = [this.src[start - 1], this.src[start + run.length]];
      if (SPACELESS.test(after) && before.trim()) run.can_close = true;
      if (SPACELESS.test(before) && after.trim()) run.can_open = true;
      return run;
    }
  };
  parser.inline.ruler.after('text', 'quote', tokenizeQuote);
  parser.inline.ruler.at('text', text);
  parser.inline.ruler2.after('balance_pairs', 'growing', closeEmphasis);
}

/**
 * The one parser for the text of messages. Tags in a text stay text, and so does "[Mood]: calm", which markdown
 * would keep to itself as the address of a link. Lines that are set in are no code, nor does a dash below a line
 * make a heading of it.
 */
export const chatMarkdownParser = new MarkdownIt({ typographer: true })
  .disable(['reference', 'code', 'lheading'])
  .use(quotePlugin)
  .use(blocksPlugin);
