import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type ReactElement, type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated as Pulled, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { PullArea } from '#/platform/touch/PullArea';
import { TILE_GAP, tileSize } from '#/profile/tiles/tileSize';
import { createTileState, TileStateContext } from '#/profile/tiles/useTile';
import { PullIndicator } from '#/ui/scrolling/PullIndicator';
import { type Refresh, usePullToRefresh } from '#/ui/scrolling/usePullToRefresh';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { FloatingTabs } from './FloatingTabs';
import type { Row } from './rows';
import { FADE_END, PAGE_COLOR, type PageScrolling, scrolledAway } from './scrolling';

/** The floating tabs take over when those in the list are this near to the top. */
const STICKY_LEAD = 8;

interface Props extends PageScrolling {
  header: ReactNode;
  /** Stands below the header, and floats at the top once that is scrolled away. */
  tabs?: ReactNode;
  /** A tile's menu closes when it changes. */
  tab?: string;
  rows: Row[];
  empty: ReactElement;
  footer?: ReactElement | null;
  /** Blank, below the last row. */
  endSpace?: number;
  onEndReached?: () => void;
  /** Without it the list can't be pulled. */
  onRefresh?: Refresh;
}

/** The scrolling body of a profile. Scrolling draws neither it nor its header again. */
export function CharacterGrid({
  header,
  tabs,
  tab,
  rows,
  empty,
  footer,
  endSpace = 0,
  onEndReached,
  onRefresh,
  scrollY,
  headerOffset,
  onListRendered,
}: Props) {
  const { width, height } = useAppWindow();
  const listHeight = height - headerOffset;
  const rowHeight = tileSize(width).height + TILE_GAP;
  const pull = usePullToRefresh(() => onRefresh?.());
  const [headerHeight, setHeaderHeight] = useState(0);

  const [tileState] = useState(createTileState);
  const closeMenu = () => tileState.setState({ menuOf: undefined });
  const isFocused = useScreenFocus();
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing stays open on a tab or a page that was left
  useEffect(() => tileState.setState({ menuOf: undefined, dialog: undefined }), [tileState, isFocused, tab]);

  // Another tab is read from its first row.
  const scroller = useRef<LegendListRef>(null);
  const backToTabs = useEffectEvent(() => {
    if (scrollY.get() > headerHeight)
      void scroller.current?.scrollToOffset({ offset: headerHeight, animated: false });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change of tab that calls for it
  useEffect(() => backToTabs(), [tab]);

  const backdrop = useAnimatedStyle(() => ({ opacity: scrolledAway(scrollY.get()) }));

  const list = (
    <LegendList
      ref={scroller}
      data={rows}
      recycleItems
      keyExtractor={({ key }) => `${tab} ${key}`}
      getItemType={({ type }) => type}
      getFixedItemSize={({ type }) => (type === 'tiles' ? rowHeight : undefined)}
      estimatedItemSize={rowHeight}
      renderItem={({ item }) => item.content}
      ListHeaderComponent={
        <>
          <View
            onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setHeaderHeight(layout.height)}
          >
            {header}
          </View>
          {tabs}
        </>
      }
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      contentContainerStyle={{
        paddingBottom: endSpace,
        // Below them even an empty tab fills the list: they stay at the top when another one is chosen there.
        minHeight: tabs ? headerHeight + listHeight : 0,
      }}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        // Further down nothing fades any more, and an offset that stands still wakes no animation.
        scrollY.set(Math.min(contentOffset.y, headerHeight + FADE_END));
        pull.onScroll(contentOffset.y);
      }}
      onContentSizeChange={onListRendered}
      onEndReached={onEndReached}
      // Counted from the last row: nobody should have to scroll into the blank for more.
      onEndReachedThreshold={0.1 + endSpace / listHeight}
    />
  );

  return (
    <TileStateContext value={tileState}>
      <View
        testID="profile"
        style={[styles.grid, { marginTop: headerOffset }]}
        onStartShouldSetResponder={() => !!tileState.getState().menuOf}
        onResponderRelease={closeMenu}
      >
        <Animated.View style={[styles.backdrop, backdrop]} />
        {onRefresh ? (
          <PullArea style={styles.fill} handlers={pull.handlers}>
            <PullIndicator pull={pull.values} refreshing={pull.refreshing} />
            <Pulled.View style={[styles.fill, pull.pulledStyle]}>{list}</Pulled.View>
          </PullArea>
        ) : (
          list
        )}
        {tabs && headerHeight > STICKY_LEAD && (
          <FloatingTabs scrollY={scrollY} threshold={headerHeight - STICKY_LEAD}>
            {tabs}
          </FloatingTabs>
        )}
      </View>
    </TileStateContext>
  );
}

const styles = StyleSheet.create({
  grid: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  backdrop: { position: 'absolute', inset: 0, pointerEvents: 'none', backgroundColor: PAGE_COLOR },
});
