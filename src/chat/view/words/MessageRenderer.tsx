import { cutGrowingMessage, readGrowing, readMessage } from '#/chat/text/readMessage';
import { MessageBlocks } from './MessageBlocks';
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
  if (isStreaming) return <GrowingText text={text} look={look} isStory={isStory} />;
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

const gap = { kind: 'gap' } as const;

function GrowingText({ text, ...drawing }: { text: string; look: TextLook; isStory?: boolean }) {
  const { ended, newest, isSpeech } = cutGrowingMessage(text);
  const blocks = readGrowing(newest, isSpeech);
  return (
    <>
      <MessageBlocks blocks={readGrowing(ended, isSpeech)} {...drawing} />
      <MessageBlocks blocks={ended && blocks.length > 0 ? [gap, ...blocks] : blocks} {...drawing} />
    </>
  );
}
