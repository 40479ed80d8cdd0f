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
  const look = useTextLook({ isStory, textNormalColor, textHighlightColor });
  if (isStreaming) return <GrowingText text={text} look={look} />;
  return (
    <MessageBlocks
      blocks={readMessage(text, mask)}
      look={look}
      searchHighlightQuery={searchHighlightQuery}
      hitStyle={hitStyle}
    />
  );
}

const gap = { kind: 'gap' } as const;

function GrowingText({ text, look }: { text: string; look: TextLook }) {
  const { ended, newest, isSpeech } = cutGrowingMessage(text);
  const blocks = readGrowing(newest, isSpeech);
  return (
    <>
      <MessageBlocks blocks={readGrowing(ended, isSpeech)} look={look} />
      <MessageBlocks blocks={ended && blocks.length > 0 ? [gap, ...blocks] : blocks} look={look} />
    </>
  );
}
