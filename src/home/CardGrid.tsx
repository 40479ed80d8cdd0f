import {
  createContext,
  memo,
  type ReactElement,
  type ReactNode,
  type Ref,
  startTransition,
  useContext,
  useDeferredValue,
  useEffect,
  useRef,
  useState,
} from 'react';
import { type RefreshControlProps, ScrollView, StyleSheet, View } from 'react-native';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { ownLayout } from '#/platform/drawing/ownLayout';
import { readAs, readInOrder } from '#/platform/drawing/readingOrder';
import { colors } from '#/ui/theme/colors';
import { CARD_GAP, FEED_PADDING, ROW_HEIGHT } from './feedLayout';
import { VisibleRows, type Watcher } from './VisibleRows';

const COLUMNS = 2;

/** Rows that stand ready above and below the screen. */
const SPARE_ROWS = 3;

/** So many rows come at once: it takes hardly longer than with one, and less often more than a frame. */
const STEP = 2;

/** The rows that exist, and how many do at most. Only `Rows` is drawn when they change, not the list around them. */
const RowsContext = createContext({ rows: [0], places: 1 });

interface Props<Item> {
  ref: Ref<ScrollView>;
  items: Item[];
  /** One for each item. */
  keys: string[];
  /** The cards are drawn anew when it changes. */
  renderItem: (item: Item) => ReactNode;
  header: ReactNode;
  /** Below the last row, and in the place of all when there is none. */
  footer: ReactNode;
  paddingBottom: number;
  refreshControl: ReactElement<RefreshControlProps>;
  onScroll: (offset: number) => void;
  /** The end is near. The grid says so again whenever it's drawn, until there is more. */
  onEndNear: () => void;
  /** The first ones are kept. */
  watchers: Watcher<Item>[];
}

/**
 * Cards in two columns, of which only those near the screen exist. All are equally high: nothing has to be
 * measured, and new rows are drawn between the frames. A list for rows of any height makes a slow phone miss twice
 * as many of them.
 */
export function CardGrid<Item>({
  ref,
  items,
  keys,
  renderItem,
  header,
  footer,
  paddingBottom,
  refreshControl,
  onScroll,
  onEndNear,
  watchers,
}: Props<Item>) {
  const { height } = useAppWindow();
  const [firstRow, setFirstRow] = useState(0);
  const [spareRows, setSpareRows] = useState(0);
  // What can be seen comes first.
  const hasItems = items.length > 0;
  useEffect(() => startTransition(() => setSpareRows(hasItems ? SPARE_ROWS : 0)), [hasItems]);

  const rowCount = Math.ceil(items.length / COLUMNS);
  const endRow = firstRow + Math.ceil(height / ROW_HEIGHT);
  useEffect(() => {
    if (endRow + 1 >= rowCount) onEndNear();
  });

  // In points; the screen changes them without the grid being drawn.
  const place = useRef({ offset: 0, gridTop: 0, height, row: 0 });
  const [visibleRows] = useState(() => watchers.map((watcher) => new VisibleRows(watcher, COLUMNS)));
  const look = () => {
    const { offset, gridTop, height } = place.current;
    const top = offset - gridTop;
    for (const rows of visibleRows) rows.look(items, keys, top / ROW_HEIGHT, (top + height) / ROW_HEIGHT);
  };
  useEffect(look);

  const follow = (offset: number) => {
    onScroll(offset);
    place.current.offset = offset;
    look();
    const row = Math.max(0, Math.round((offset - place.current.gridTop) / ROW_HEIGHT / STEP) * STEP);
    if (row === place.current.row) return;
    place.current.row = row;
    startTransition(() => setFirstRow(row));
  };

  // Of a page that has just come, the rows below the screen are drawn between the frames too.
  const spareEnd = Math.min(useDeferredValue(rowCount), endRow + spareRows);
  const end = Math.min(rowCount, Math.max(endRow, spareEnd));
  const rows: number[] = [];
  for (let row = Math.max(0, firstRow - spareRows); row < end; row += 1) rows.push(row);
  // A row that comes takes over the views of one that goes, where they stand in the tree: that is half the work.
  const places = Math.ceil(height / ROW_HEIGHT) + 2 * SPARE_ROWS;
  rows.sort((one, other) => (one % places) - (other % places));

  return (
    <RowsContext value={{ rows, places }}>
      <ScrollView
        ref={ref}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        refreshControl={refreshControl}
        style={ownLayout}
        contentContainerStyle={{ paddingBottom }}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
        onLayout={({ nativeEvent }) => {
          place.current.height = nativeEvent.layout.height;
        }}
      >
        <View
          onLayout={({ nativeEvent }) => {
            place.current.gridTop = nativeEvent.layout.height;
          }}
        >
          {header}
        </View>
        <View style={[readInOrder, { height: rowCount * ROW_HEIGHT }]}>
          {/* Seen where somebody scrolls faster than the cards can be drawn. */}
          <View style={[styles.ground, { height: Math.floor(items.length / COLUMNS) * ROW_HEIGHT }]} />
          <Rows items={items} renderItem={renderItem} />
        </View>
        {footer}
      </ScrollView>
    </RowsContext>
  );
}

function Rows<Item>({ items, renderItem }: Pick<Props<Item>, 'items' | 'renderItem'>) {
  const { rows, places } = useContext(RowsContext);
  return rows.map((row) => (
    <Row
      key={row % places}
      row={row}
      left={items[row * COLUMNS]!}
      right={items[row * COLUMNS + 1]}
      renderItem={renderItem}
    />
  ));
}

interface RowProps<Item> {
  row: number;
  left: Item;
  /** The last row may lack it. */
  right?: Item;
  renderItem: (item: Item) => ReactNode;
}

function RowOfCards<Item>({ row, left, right, renderItem }: RowProps<Item>) {
  return (
    <View style={[styles.row, readAs(row), { top: row * ROW_HEIGHT }]}>
      <View style={styles.column}>{renderItem(left)}</View>
      <View style={styles.column}>{right && renderItem(right)}</View>
    </View>
  );
}

/** Most rows stay as they are when the grid moves on by one. */
const Row = memo(RowOfCards) as typeof RowOfCards;

const styles = StyleSheet.create({
  ground: {
    position: 'absolute',
    left: FEED_PADDING,
    right: FEED_PADDING,
    backgroundColor: colors.surface,
  },
  row: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    gap: CARD_GAP,
    paddingHorizontal: FEED_PADDING + CARD_GAP / 2,
  },
  column: { flex: 1 },
});
