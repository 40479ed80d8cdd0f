import { NEW_LINE, separateQuotesIntoParagraphs, transformQuotes } from '#/chat/text/messageText';
import { markdown } from './markdown';

const escapeHtml = (text: string) => markdown.utils.escapeHtml(text).replaceAll("'", '&#39;');

/** What is done while speaking stands between asterisks. */
function quoteSpan(speech: string): string {
  const pieces = speech
    .split(/(\*[\s\S]*?\*)/)
    .map((run) =>
      /^\*.*\*$/.test(run)
        ? `<em class="quote-em">${escapeHtml(run.replaceAll('*', ''))}</em>`
        : escapeHtml(run),
    );
  return `<span class="quote-highlight">"${pieces.join('')}"</span>`;
}

function highlightQuotes(text: string): string {
  const plain = text.replace(/\\"|&quot;|&#34;/g, '"');
  if (!/"[^"]*"/.test(plain)) return text;
  return plain.replace(/"([^"]*)"/g, (quote, speech) => (speech.trim() ? quoteSpan(speech) : quote));
}

/** What the user typed, as one bubble in which speech has lines and a look of its own. */
export function prepareUserMessage(text: string): string {
  const lines = separateQuotesIntoParagraphs(transformQuotes(text)).replaceAll(NEW_LINE, '\n\n');
  return `<message>${markdown.renderInline(highlightQuotes(lines).trim()).trim()}</message>`;
}
