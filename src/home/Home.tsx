import { useDeferredValue, useEffect, useRef, useState } from 'react';
import { Animated, RefreshControl, type ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { initializeRecommendTracking } from '#/analytics/recommendTracking';
import { sendEvent } from '#/analytics/sendEvent';
import { useSeenItems } from '#/analytics/useSeenItems';
import { useModule } from '#/lib/useModule';
import { useWhenIdle } from '#/lib/useWhenIdle';
import { useVisibleItemsTracking } from '#/media/visibleItems';
import { whenIdle } from '#/platform/device/whenIdle';
import { PullArea } from '#/platform/touch/PullArea';
import { Loading } from '#/ui/loading/Loading';
import { WexlyLoading } from '#/ui/loading/WexlyLoading';
import { PullIndicator } from '#/ui/scrolling/PullIndicator';
import { usePullToRefresh } from '#/ui/scrolling/usePullToRefresh';
import { useRefreshControl } from '#/ui/scrolling/useRefreshControl';
import { colors } from '#/ui/theme/colors';
import { FLOATING_TAB_BAR_HEIGHT } from '#/ui/theme/tabBarMetrics';
import { BannerSlot } from './BannerSlot';
import { CardGrid } from './CardGrid';
import { getRowKeys, insertBannerPlaceholders, type Series } from './composeFeed';
import { FeedCard } from './FeedCard';
import { ConnectionBar, ConnectionNotice, FeedSkeleton, NothingFollowed } from './FeedNotices';
import type { HomeFeedItem } from './feedItems';
import { HomeHeader } from './HomeHeader';
import { takeFeedSession } from './preloadHome';
import { SeriesTabs } from './SeriesTabs';
import { trackSeenCard } from './trackSeenCard';
import { useBannerSlots } from './useBannerSlots';
import { useFirstCovers } from './useFirstCovers';
import { useHomeFeed } from './useHomeFeed';

const loadSeasons = () => import('#/campaigns/HomeCampaignOverlays');

/** The tab that the app opens on: characters, stories and games to choose from. */
export function Home() {
  const [firstSessionId] = useState(takeFeedSession);
  const { top, bottom } = useSafeAreaInsets();
  const [selected, setSelected] = useState<Series>('For You');
  // The tab answers at once; the feed follows when it is drawn.
  const series = useDeferredValue(selected);
  const feed = useHomeFeed(series, firstSessionId);
  const { list } = feed;
  const banners = useBannerSlots();
  const entries = insertBannerPlaceholders(feed.entries, banners.isReserved);
  const keys = getRowKeys(entries);
  const onCoverSettled = useFirstCovers(entries, list.isLoading);
  const { Provider: VisibleItems, contextValue: visibleItems, ...visibleCards } = useVisibleItemsTracking();
  const seenCards = useSeenItems(trackSeenCard);

  const seasons = useModule(useWhenIdle(!list.isLoading), loadSeasons);

  const pull = usePullToRefresh(feed.refresh);
  const control = useRefreshControl(feed.refresh);
  const isRefreshing = pull.refreshing || control.refreshing;

  useEffect(() => {
    sendEvent('page_exposure', { page_name: 'discover', platform: 'app' });
    // The first cards need none of this.
    return whenIdle(() => {
      initializeRecommendTracking();
      useConfigPersistStore.getState().hydrateTags();
      useConfigPersistStore.getState().hydrateSupportedLanguages();
    });
  }, []);

  // Entries of another choice are shown from the first one on, however far down the last ones were read.
  const grid = useRef<ScrollView>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these tell that the feed begins anew
  useEffect(() => {
    // What the last run has left stays ahead of the first page.
    const hasCome = !list.isLoading && !list.error && !feed.showForYouCache;
    if (hasCome) grid.current?.scrollTo({ y: 0, animated: false });
  }, [feed.forYouSessionId, feed.filter.gender, list.isLoading]);

  // The cards of the last choice stay until the first page of the new one has come.
  const isStartingAnew = !!list.data && list.isLoading && !list.error;
  const isBusy = list.isLoading || list.isValidating;
  const loadMore = () => {
    if (!isBusy && !list.error && !feed.hasEnded) list.setSize(list.size + 1);
  };
  const retry = () => list.setSize(list.size);
  const isSpinning = isBusy && !list.error && !isRefreshing && !feed.showForYouCache && !feed.hasEnded;
  const spinner = isSpinning && (
    <View style={styles.footer}>
      <Loading />
    </View>
  );

  const renderItem = (item: HomeFeedItem) =>
    'isBanner' in item ? (
      <BannerSlot series={series} touchHandlers={pull.sidewaysHandlers} />
    ) : (
      <FeedCard item={item} series={series} filter={feed.filter} onCoverSettled={onCoverSettled} />
    );

  const renderEmpty = () => {
    if (list.error) return <ConnectionNotice onRetry={retry} />;
    if (!list.data) return <FeedSkeleton />;
    return series === 'Following' && !isBusy && !isRefreshing ? <NothingFollowed /> : null;
  };

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <HomeHeader setShowForYouCache={feed.setShowForYouCache} />
      <PullArea style={styles.page} handlers={pull.handlers}>
        <PullIndicator pull={pull.values} refreshing={pull.refreshing} />
        <Animated.View style={[styles.page, pull.pulledStyle]}>
          <VisibleItems value={visibleItems}>
            <CardGrid
              ref={grid}
              items={entries}
              keys={keys}
              renderItem={renderItem}
              paddingBottom={bottom + FLOATING_TAB_BAR_HEIGHT}
              onScroll={pull.onScroll}
              onEndNear={loadMore}
              watchers={[visibleCards, seenCards]}
              refreshControl={
                <RefreshControl
                  {...control}
                  colors={['white']}
                  tintColor={colors.text}
                  progressViewOffset={40}
                />
              }
              header={
                <SeriesTabs
                  selected={selected}
                  onSelect={setSelected}
                  touchHandlers={pull.sidewaysHandlers}
                />
              }
              footer={entries.length > 0 ? spinner : renderEmpty()}
            />
          </VisibleItems>
        </Animated.View>
        <WexlyLoading loading={isStartingAnew && !isRefreshing} isPassive />
      </PullArea>
      {list.error && entries.length > 0 && <ConnectionBar onRetry={retry} />}
      {seasons && <seasons.HomeCampaignOverlays />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  footer: { alignItems: 'center', paddingVertical: 12 },
});
