import MarkdownIt from 'markdown-it';

/** Not the chat's parser, which has a rule for speech and changes punctuation. Tags stay text. */
const parser = new MarkdownIt();

export const parseMarkdown = (markdown: string) => parser.parse(markdown, {});

const MARKS = /[*_`#>]|&nbsp;|\[([^\]]*)\]\([^)]*\)/g;

/** The words of a text without its marks and its blocks of code, for a preview. */
export const convertToPlainText = (markdown: string): string =>
  parseMarkdown(markdown)
    .flatMap(({ type, content }) => (type === 'inline' && content ? content : []))
    .join(' ')
    .replace(MARKS, '$1')
    .trim();
