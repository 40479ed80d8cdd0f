import { Image } from 'expo-image';
import { memo, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, type TextStyle, View } from 'react-native';
import type { Block, Piece } from '#/chat/text/readMarkdown';
import { openInAppBrowser } from '#/platform/links/inAppBrowser';
import { colors } from '#/ui/theme/colors';
import { findHits } from './findHits';
import { ITALIC_FONT, type TextLook } from './useTextLook';

interface Marking {
  look: TextLook;
  /** Marked wherever a piece of the text holds it. */
  searchHighlightQuery?: string;
  hitStyle?: TextStyle;
  /** Without it a link opens in the browser. */
  onLink?: (url: string) => void;
}

interface Props extends Marking {
  blocks: Block[];
}

/** A text that has been read, drawn block by block. */
export const MessageBlocks = memo(function MessageBlocks({ blocks, ...marking }: Props) {
  return blocks.map((block, index) => (
    <BlockBody
      // biome-ignore lint/suspicious/noArrayIndexKey: a block has no identity but its place
      key={index}
      block={block}
      isApart={index === 0 || blocks[index - 1]?.kind === 'gap'}
      {...marking}
    />
  ));
});

function BlockBody({
  block,
  isApart,
  ...marking
}: Omit<Props, 'blocks'> & { block: Block; isApart: boolean }) {
  const { look } = marking;
  switch (block.kind) {
    case 'text':
      return <TextLine pieces={block.pieces} style={isApart ? undefined : look.nextParagraph} {...marking} />;
    case 'code':
      return <Text style={[look.base, look.code]}>{block.text}</Text>;
    case 'rule':
      return <View style={styles.rule} />;
    case 'gap':
      return <View style={{ height: look.base.lineHeight }} />;
    case 'picture':
      return <Picture url={block.url} />;
    case 'quote':
      return (
        <View style={styles.quote}>
          <MessageBlocks blocks={block.blocks} {...marking} />
        </View>
      );
    case 'table':
      return (
        <ScrollView horizontal>
          <View>
            {block.rows.map((cells, row) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a row has no identity but its place
              <View key={row} style={styles.row}>
                {cells.map((pieces, column) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: nor has a cell
                  <View key={column} style={styles.cell}>
                    <TextLine pieces={pieces} {...marking} />
                  </View>
                ))}
              </View>
            ))}
          </View>
        </ScrollView>
      );
  }
}

/** Pieces that follow each other in one text. */
export function TextLine({
  pieces,
  look,
  searchHighlightQuery = '',
  hitStyle,
  onLink = openInAppBrowser,
  style,
}: Marking & { pieces: Piece[]; style?: TextStyle }) {
  const term = searchHighlightQuery.trim();
  return (
    <Text style={[look.base, style]}>
      {pieces.map((piece, index) =>
        drawPiece(piece, index, look, findHits(piece.text, term), onLink, hitStyle),
      )}
    </Text>
  );
}

/** Thai, Chinese, Japanese and Korean letters are never slanted: there a lighter tone does the same. */
const UPRIGHT = /[\u0e00-\u0e7f\u2e80-\ud7ff\uff00-\uffef]/;

function drawPiece(
  { role, isStrong, isItalic, isStruck, link }: Piece,
  key: number,
  look: TextLook,
  parts: string[],
  onLink: (url: string) => void,
  hitStyle?: TextStyle,
): ReactNode {
  const text =
    role === 'code' || parts.length === 1
      ? parts.join('')
      : parts.map((part, index) =>
          index % 2 ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: a part has no identity but its place
            <Text key={index} style={[styles.hit, hitStyle]}>
              {part}
            </Text>
          ) : (
            part
          ),
        );
  // Most of a text is narration, which the line around it colours already.
  if (role === 'normal' && !isStrong && !isItalic && !isStruck && !link) return text;
  return (
    <Text
      key={key}
      style={[
        isStrong && styles.strong,
        isItalic && styles.italic,
        isStruck && styles.struck,
        !!link && styles.link,
        look[role],
        (isItalic || role === 'italic') && UPRIGHT.test(parts.join('')) && styles.light,
      ]}
      role={link ? 'link' : undefined}
      onPress={link ? () => onLink(link) : undefined}
    >
      {text}
    </Text>
  );
}

/** As wide as the text, and as high as that makes it. */
function Picture({ url }: { url: string }) {
  const [aspectRatio, setAspectRatio] = useState(4 / 3);
  return (
    <Image
      source={url}
      style={[styles.picture, { aspectRatio }]}
      onLoad={({ source }) => {
        if (source.width && source.height) setAspectRatio(source.width / source.height);
      }}
    />
  );
}

const styles = StyleSheet.create({
  strong: { fontWeight: '700' },
  italic: { fontFamily: ITALIC_FONT, fontStyle: 'normal' },
  light: { opacity: 0.7 },
  struck: { textDecorationLine: 'line-through' },
  link: { textDecorationLine: 'underline' },
  hit: { backgroundColor: '#F2A531', color: colors.text, fontWeight: '700', borderRadius: 3 },
  rule: { height: 1, marginVertical: 5, backgroundColor: 'rgb(229, 231, 235)' },
  // Grey is seen on bubbles of every colour, and light and dark texts are read on it.
  quote: { paddingHorizontal: 8, backgroundColor: 'rgba(127, 127, 127, 0.3)' },
  picture: { width: '100%', borderRadius: 8 },
  row: { flexDirection: 'row', borderBottomWidth: 1, borderColor: 'rgba(127, 127, 127, 0.5)' },
  cell: { width: 110, padding: 5 },
});
