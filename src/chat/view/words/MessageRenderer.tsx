import { readGrowing, readMessage } from '#/chat/text/readMessage';
import { MessageBlocks } from './MessageBlocks';
import { type TextColors, useTextLook } from './useTextLook';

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
  if (isStreaming) {
    return readGrowing(text).map((blocks, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a part has no identity but its place
      <MessageBlocks key={index} blocks={blocks} look={look} />
    ));
  }
  return (
    <MessageBlocks
      blocks={readMessage(text, mask)}
      look={look}
      searchHighlightQuery={searchHighlightQuery}
      hitStyle={hitStyle}
    />
  );
}
