import MarkdownIt from 'markdown-it';
import type { RuleInline } from 'markdown-it/lib/parser_inline.mjs';
import { hasLetterOrNumber } from './messageText';

const QUOTE = 0x22;

/** Where one of these stands, a rule of the parser may begin; plain text runs up to it. */
const TERMINATORS = new Set([...'\n!"#$%&*+-:<=>@[\\]^_`{}~'].map((char) => char.charCodeAt(0)));

const isTerminatorChar = (code: number): boolean => TERMINATORS.has(code);

/** Speech, up to the next quotation mark of its block. Nothing inside is read as markdown. */
const tokenizeQuote: RuleInline = (state, silent) => {
  if (silent || state.src.charCodeAt(state.pos) !== QUOTE) return false;
  const end = state.src.indexOf('"', state.pos + 1);
  if (end < 0 || end >= state.posMax || !hasLetterOrNumber(state.src.slice(state.pos + 1, end))) return false;
  const token = state.push('quote', '"', 0);
  token.content = state.src.slice(state.pos, end + 1);
  token.markup = '""';
  state.pos = end + 1;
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

function quotePlugin(parser: MarkdownIt): void {
  parser.inline.ruler.after('text', 'quote', tokenizeQuote);
  parser.inline.ruler.at('text', text);
}

/**
 * The one parser for the text of messages. Tags in a text stay text, and so does "[Mood]: calm", which markdown
 * would keep to itself as the address of a link.
 */
export const chatMarkdownParser = new MarkdownIt({ typographer: true }).disable('reference').use(quotePlugin);
