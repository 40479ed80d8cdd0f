import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { COLUMNS, TILE_GAP, tileSize } from '#/profile/tiles/tileSize';
import { WexlyPlaceholder } from '#/ui/loading/WexlyPlaceholder';

/** One list carries every tab: a row is one card, or up to three tiles. */
export interface Row {
  key: string;
  type: 'tiles' | 'memory' | 'roleCard';
  content: ReactNode;
}

/** A row has its first item's key. */
export function tileRows<Item>(
  items: Item[],
  keyOf: (item: Item) => string,
  draw: (item: Item) => ReactNode,
): Row[] {
  return Array.from({ length: Math.ceil(items.length / COLUMNS) }, (_, row) => {
    const own = items.slice(row * COLUMNS, (row + 1) * COLUMNS);
    return { key: keyOf(own[0]!), type: 'tiles', content: <TileRow tiles={own.map(draw)} /> };
  });
}

function TileRow({ tiles }: { tiles: ReactNode[] }) {
  const size = tileSize(useAppWindow().width);
  return (
    <View style={styles.row}>
      {tiles.map((tile, column) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: tiles hold no state, and are used again for other items
        <View key={column} style={size}>
          {tile}
        </View>
      ))}
    </View>
  );
}

const BLOCKS = [0, 1, 2, 3, 4, 5, 6, 7, 8];

export function TilePlaceholders() {
  const { width, height } = tileSize(useAppWindow().width);
  return (
    <WexlyPlaceholder style={styles.blocks}>
      {BLOCKS.map((block) => (
        <View key={block} style={{ width: Math.floor(width), height }} />
      ))}
    </WexlyPlaceholder>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: TILE_GAP, paddingBottom: TILE_GAP },
  blocks: { flexDirection: 'row', flexWrap: 'wrap', gap: TILE_GAP },
});
