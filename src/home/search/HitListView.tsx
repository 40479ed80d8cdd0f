/*
 * Shows the hits of one search, or what stands in for them: a spinner, a retry notice or the
 * caller's empty element. Without hits the notice fills the place of the list; with hits it moves
 * to the footer, so loaded pages stay readable while the next one loads or fails. Hits that come
 * into view are reported to the caller and to analytics.
 */
import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import { type ReactElement, useRef } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { sendEvent } from '#/analytics/sendEvent';
import { Loading } from '#/ui/loading/Loading';
import { Unreachable } from '#/ui/loading/Unreachable';
import type { HitList } from '#/ui/scrolling/useHitList';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props<Hit> {
  tab: 'character' | 'creator';
  list: HitList<Hit>;
  renderHit: (hit: Hit, index: number) => ReactElement;
  getId: (hit: Hit) => string;
  /** For each hit in view, whenever those change. */
  onInView?: (id: string) => void;
  /** When there is nothing to find. */
  empty: ReactElement | null;
  /**
   * Spread last onto the list, so it replaces any prop of the same name. A contentContainerStyle
   * given here must bring its own bottom inset.
   */
  layout?: Partial<LegendListProps<Hit>>;
}

/**
 * A hit counts as in view once half of it shows. It stands outside the component so that each
 * render passes the same object.
 */
const halfInView = { itemVisiblePercentThreshold: 50 };

/** One tab of the results, in whatever state its search is. */
export function HitListView<Hit>({ tab, list, renderHit, getId, onInView, empty, layout }: Props<Hit>) {
  const { bottom } = useSafeAreaInsets();
  const { hits, sessionId, isBusy, hasFailed, loadNextPage } = list;
  // A ref, because noting an exposure must not cause a render.
  const exposed = useRef(new Set<string>());

  /** A hit is counted once in each search. */
  function expose(content_id: string) {
    onInView?.(content_id);
    // Session "one" and hit "7" give "one 7". The same hit under session "two" gives "two 7" and
    // is counted again. onInView has already run by then, so the caller also hears of repeats.
    const key = `${sessionId} ${content_id}`;
    if (exposed.current.has(key)) return;
    exposed.current.add(key);
    sendEvent('search_content_exposure', { content_id, session_id: sessionId, search_tab: tab });
  }

  const failure = hasFailed && <Unreachable onRetry={loadNextPage} />;
  // Busy wins over failed, so a retry under way shows the spinner instead of the retry notice.
  const notice = isBusy ? <Loading /> : failure;
  if (hits.length === 0) return notice ? <View style={styles.waiting}>{notice}</View> : empty;
  return (
    <LegendList<Hit>
      data={hits}
      extraData={sessionId}
      renderItem={({ item, index }: { item: Hit; index: number }) => renderHit(item, index)}
      keyExtractor={getId}
      recycleItems
      viewabilityConfig={halfInView}
      onViewableItemsChanged={({ viewableItems }) => {
        // These keys come from keyExtractor, so each is the id that getId returned.
        for (const { key } of viewableItems) expose(key);
      }}
      showsVerticalScrollIndicator={false}
      // What has failed is asked for again by hand: the list would ask without end.
      onEndReached={hasFailed ? undefined : loadNextPage}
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
