import { useState } from 'react';
import { View } from 'react-native';
import { s } from '#/ui/theme/ScaledSheet';
import { PackagedPage } from './host/PackagedPage';
import type { ProfileBlockData } from './protocol';

const LEAST_HEIGHT = s(20);
const GREATEST_HEIGHT = 12_000;

const loadPage = () => import('./generated/profileBlockPage');

/** A character's HTML as a paragraph among others: as high as its content, and without scrolling of its own. */
export function HtmlRichTextRenderer(block: ProfileBlockData) {
  // Another text is another page: the styles that a text brings stay for as long as its page.
  return block.content ? <Block key={`${block.blockId} ${block.content}`} {...block} /> : null;
}

function Block(block: ProfileBlockData) {
  const [shownHeight, setShownHeight] = useState(LEAST_HEIGHT);

  function hear({ type, blockId, height }: Record<string, unknown>) {
    if (type !== 'WEXLY_PROFILE_HTML_HEIGHT' || blockId !== block.blockId || !Number.isFinite(height)) return;
    const fitting = Math.min(Math.max(Number(height), LEAST_HEIGHT), GREATEST_HEIGHT);
    setShownHeight((shown) => (Math.abs(fitting - shown) < 2 ? shown : fitting));
  }

  return (
    <View style={{ width: '100%', height: shownHeight }}>
      <PackagedPage load={loadPage} title={block.characterName} data={block} onMessage={hear} />
    </View>
  );
}
