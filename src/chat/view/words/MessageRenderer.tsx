import { memo } from 'react';
import type { Role } from '#/chat/text/readMarkdown';
import { displayText, isAllSpeech, readBlocks, readMessage } from '#/chat/text/readMessage';
import { type StreamingToken, tokenizeStreamingText } from '#/chat/text/tokenizeStreamingText';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { MessageBlocks, TextLine } from './MessageBlocks';
import { type TextColors, type TextLook, useTextLook } from './useTextLook';

interface Props extends TextColors {
  text: string;
  /** Hides sensitive words where the store asks for it. */
  mask?: boolean;
  isStory?: boolean;
  searchHighlightQuery?: string;
  /** The text is still growing. */
  isStreaming?: boolean;
}

const hitStyle = { paddingHorizontal: 4, paddingVertical: 1 };

/** The text of a message: speech, narration, actions and markdown, each in its colour. */
export function MessageRenderer({
  text,
  mask = false,
  isStory,
  searchHighlightQuery,
  isStreaming,
  textNormalColor,
  textHighlightColor,
}: Props) {
  const look = useTextLook({ textNormalColor, textHighlightColor });
  if (isStreaming) return <GrowingText text={text} mask={mask} isStory={isStory} look={look} />;
  return (
    <MessageBlocks
      blocks={readMessage(text, mask)}
      look={look}
      isStory={isStory}
      searchHighlightQuery={searchHighlightQuery}
      hitStyle={hitStyle}
    />
  );
}

/** Only a line that has ended is read as markdown: the parser runs once for each line, not for each letter. */
function GrowingText({
  text,
  mask = false,
  isStory,
  look,
}: Pick<Props, 'text' | 'mask' | 'isStory'> & { look: TextLook }) {
  const shown = displayText(text);
  const isSpeech = isAllSpeech(shown, true);
  const lineStart = shown.lastIndexOf('\n') + 1;
  const line = shown.slice(lineStart).trimStart();
  return (
    <>
      <EndedLines
        text={shown.slice(0, lineStart)}
        isSpeech={isSpeech}
        mask={mask}
        isStory={isStory}
        look={look}
      />
      {!!line && <BufferTypingText text={line} isVoice={isSpeech} mask={mask} look={look} />}
    </>
  );
}

interface EndedLinesProps extends Pick<Props, 'text' | 'isStory'> {
  isSpeech: boolean;
  mask: boolean;
  look: TextLook;
}

const EndedLines = memo(function EndedLines({ text, isSpeech, mask, ...drawing }: EndedLinesProps) {
  return <MessageBlocks blocks={readBlocks(text, isSpeech, mask)} {...drawing} />;
});

const roles: Record<StreamingToken['type'], Role> = { text: 'normal', quote: 'speech', italic: 'italic' };

interface BufferTypingTextProps {
  text: string;
  /** The whole message is speech. */
  isVoice: boolean;
  mask: boolean;
  look: TextLook;
}

/** The line that is being written. */
function BufferTypingText({ text, isVoice, mask, look }: BufferTypingTextProps) {
  const pieces = tokenizeStreamingText(text, isVoice).map((token) => ({
    text: mask ? maskTextWithPlatform(token.text) : token.text,
    role: roles[token.type],
  }));
  return <TextLine pieces={pieces} look={look} />;
}
