import MarkdownIt from 'markdown-it';
import { convertCinemaXmlToMarkdown } from '#/chat/text/cinemaScript';
import { sanitizeTextForRender } from '#/chat/text/messageText';
import { readMarkdown } from '#/chat/text/readMarkdown';
import { remember } from '#/chat/text/remember';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { MessageBlocks } from './MessageBlocks';
import { type TextColors, useTextLook } from './useTextLook';

// What looks like the address of a link, such as "[Place]: home", is shown all the same.
const parser = new MarkdownIt({ typographer: true }).disable('reference');

export function greetingSource(text: string): string {
  const script = convertCinemaXmlToMarkdown(sanitizeTextForRender(text));
  const source = sanitizeTextForRender(script)
    // Writers part their greeting with such lines.
    .replaceAll('\n---\n', '')
    // Tildes stay tildes, where markdown would begin a block of code.
    .replace(/~{3,}/g, '\\$&');
  return maskTextWithPlatform(source);
}

const readGreeting = remember((text) =>
  readMarkdown(parser.parse(greetingSource(text), {}), ({ content }, { isItalic }) => [
    { text: content, role: isItalic ? 'italic' : 'speech' },
  ]),
);

interface Props extends TextColors {
  text: string;
  isStory?: boolean;
  searchHighlightQuery?: string;
}

/** The first message of a chat: markdown, all of it in the look of speech but for what is emphasised. */
export function GreetingRenderer({
  text,
  isStory,
  searchHighlightQuery,
  textNormalColor,
  textHighlightColor,
}: Props) {
  const look = useTextLook({ isStory, textNormalColor, textHighlightColor });
  return (
    <MessageBlocks blocks={readGreeting(text)} look={look} searchHighlightQuery={searchHighlightQuery} />
  );
}

/** The beginning of a `greetingSource`, in the look of narration but for what is bold. */
export function GreetingPreview({
  markdown,
  textNormalColor,
  textHighlightColor,
}: TextColors & { markdown: string }) {
  const look = useTextLook({ textNormalColor, textHighlightColor });
  const blocks = readMarkdown(parser.parse(markdown, {}), ({ content }, { isItalic, isStrong }) => [
    { text: content, role: (isItalic && 'italic') || (isStrong ? 'speech' : 'normal') },
  ]);
  return <MessageBlocks blocks={blocks} look={look} />;
}
