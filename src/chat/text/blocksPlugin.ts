import type MarkdownIt from 'markdown-it';
import type { RuleBlock } from 'markdown-it/lib/parser_block.mjs';
import type { RuleCore } from 'markdown-it/lib/parser_core.mjs';
import type Token from 'markdown-it/lib/token.mjs';

/** What the rules know of a text, and what they find out. */
export interface ReadingState {
  /** It is still being written. */
  isGrowing?: boolean;
  /** Something in it has yet to end. */
  isOpen?: boolean;
  /** How far its lists have counted. */
  counted?: number;
}

/**
 * A panel of code, whose last fence may be yet to come. Unlike in markdown, words behind the first fence belong to
 * the panel unless they name a language, the last fence may end a line of code, and a row of tildes between two
 * scenes is no fence.
 */
const panel: RuleBlock = (state, start, end, silent) => {
  const lineAt = (line: number) =>
    state.src.slice(state.bMarks[line]! + state.tShift[line]!, state.eMarks[line]);
  const [, title] = /^```([^`]*)$/.exec(lineAt(start)) ?? [];
  if (title === undefined) return false;
  let last = start + 1;
  while (last < end && !lineAt(last).includes('```')) last += 1;
  const [, ending] = last < end ? (/^(.*?)```\s*$/.exec(lineAt(last)) ?? []) : [undefined, ''];
  if (ending === undefined) return false;
  if (silent) return true;
  if (last === end) state.env.isOpen = true;
  const code = state.getLines(start + 1, last, state.sCount[start]!, true) + ending;
  const token = state.push('fence', 'code', 0);
  token.content = /^\s*[\w+#-]*\s*$/.test(title) ? code : `${title}\n${code}`;
  state.line = Math.min(last + 1, end);
  token.map = [start, state.line];
  return true;
};

/** What is shown of an item's marker: "5." and "1984. That was the year." count nothing. */
function markerOf({ info, markup }: Token, isEmpty: boolean, env: ReadingState): string {
  if (isEmpty) return info + markup;
  if (!info) return '';
  const number = Number(info);
  const { counted = 0 } = env;
  if (number < 1 || number > counted + 1) return `${info}${markup} `;
  env.counted = Math.max(counted, number);
  return '';
}

/**
 * Paragraphs and the items of lists that follow each other become one text, in which emphasis and speech may run on.
 * Wherever else the writer left a line blank, a gap stands.
 */
const joinTexts: RuleCore = (state) => {
  const tokens: Token[] = [];
  let end = 0;
  let marker = '';
  state.tokens.forEach((token, index) => {
    if (token.type === 'list_item_open') {
      const isEmpty = state.tokens[index + 1]?.type === 'list_item_close';
      marker = markerOf(token, isEmpty, state.env);
      if (!isEmpty) return;
      token.type = 'inline';
      token.children = [];
      token.map = [token.map![0], token.map![0] + 1];
    } else if (/^(?:paragraph|list_item|(?:bullet|ordered)_list)_/.test(token.type)) {
      return;
    }
    const [start, stop] = token.map ?? [end, end];
    const isApart = tokens.length > 0 && start > end;
    end = token.type === 'blockquote_open' ? start : Math.max(end, stop);
    if (token.type === 'inline') {
      token.content = marker + token.content;
      marker = '';
      const last = tokens.at(-1);
      if (last?.type === 'inline') {
        last.content += (isApart ? '\n\n' : '\n') + token.content;
        return;
      }
    }
    if (isApart) tokens.push(new state.Token('gap', '', 0));
    tokens.push(token);
  });
  state.tokens = tokens;

  const last = tokens.at(-1);
  if (!state.env.isGrowing || last?.type !== 'inline') return;
  // The first line of a table is known by the second.
  const before = last.content;
  const content = before.replace(/(^|\n)[ \t]*\|.*$/, '');
  last.content = content.split('`').length % 2 === 0 ? `${content}\`` : content;
  if (last.content !== before) state.env.isOpen = true;
};

/** The blocks of a message, each of which begins and ends at a blank line. */
export function blocksPlugin(parser: MarkdownIt): void {
  parser.block.ruler.at('fence', panel, { alt: ['paragraph', 'blockquote', 'list'] });
  parser.core.ruler.after('block', 'texts', joinTexts);
}
