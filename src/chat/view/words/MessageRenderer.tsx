import { memo } from 'react';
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

function GrowingText({ text, look }: { text: string; look: TextLook }) {
  const { ended, newest, isSpeech } = cutGrowingMessage(text);
  return (
    <>
      <GrowingPart text={ended} isSpeech={isSpeech} look={look} />
      <GrowingPart text={newest} isSpeech={isSpeech} look={look} isContinued={!!ended} />
    </>
  );
}

interface PartProps {
  text: string;
  isSpeech: boolean;
  look: TextLook;
  /** It follows another part. */
  isContinued?: boolean;
}

const gap = { kind: 'gap' } as const;

/** Read and drawn only when it has changed itself. */
const GrowingPart = memo(function GrowingPart({ text, isSpeech, look, isContinued }: PartProps) {
  const blocks = readGrowing(text, isSpeech);
  return <MessageBlocks blocks={isContinued && blocks.length > 0 ? [gap, ...blocks] : blocks} look={look} />;
});
