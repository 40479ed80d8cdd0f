import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import { type ReactElement, useRef } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'zustand';
import { sendEvent } from '#/analytics/sendEvent';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import type { HitList, HitState } from '#/ui/scrolling/createHitList';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import type { Search } from './searchSources';

interface Props<Hit> {
  tab: 'character' | 'creator';
  list: HitList<Search, Hit>;
  renderHit: (hit: Hit, index: number, state: HitState<Hit>) => ReactElement;
  getId: (hit: Hit) => string;
  /** For each hit in view, whenever those change. */
  onInView?: (id: string) => void;
  /** When there is nothing to find. */
  empty: ReactElement | null;
  layout?: Partial<LegendListProps<Hit>>;
}

const halfInView = { itemVisiblePercentThreshold: 50 };

/** One tab of the results, in whatever state its search is. */
export function HitListView<Hit>({ tab, list, renderHit, getId, onInView, empty, layout }: Props<Hit>) {
  const { bottom } = useSafeAreaInsets();
  const state = useStore(list);
  const { hits, isBusy, hasFailed } = state;
  const exposed = useRef(new Set<string>());

  /** A hit is counted once in each search. */
  function expose(content_id: string) {
    onInView?.(content_id);
    const { sessionId: session_id } = list.getState();
    const key = `${session_id} ${content_id}`;
    if (exposed.current.has(key)) return;
    exposed.current.add(key);
    sendEvent('search_content_exposure', { content_id, session_id, search_tab: tab });
  }

  const failure = hasFailed && <Unreachable onRetry={list.loadNextPage} />;
  const notice = isBusy ? <Loading /> : failure;
  if (hits.length === 0) return notice ? <View style={styles.waiting}>{notice}</View> : empty;
  return (
    <LegendList<Hit>
      data={hits}
      extraData={state.sessionId}
      renderItem={({ item, index }: { item: Hit; index: number }) => renderHit(item, index, state)}
      keyExtractor={getId}
      recycleItems
      viewabilityConfig={halfInView}
      onViewableItemsChanged={({ viewableItems }) => {
        for (const { key } of viewableItems) expose(key);
      }}
      showsVerticalScrollIndicator={false}
      // What has failed is asked for again by hand: the list would ask without end.
      onEndReached={hasFailed ? undefined : list.loadNextPage}
      onEndReachedThreshold={0.5}
      ListFooterComponent={notice ? <View style={styles.footer}>{notice}</View> : undefined}
      contentContainerStyle={{ paddingBottom: bottom }}
      style={styles.list}
      {...layout}
    />
  );
}

const styles = ScaledSheet.create({
  waiting: { height: 200, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1 },
  footer: { alignItems: 'center', paddingVertical: 16 },
});
