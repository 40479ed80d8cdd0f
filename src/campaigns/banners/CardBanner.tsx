/*
 * Shows the activities now on display as a row of cards that snaps and turns by itself. The scroll
 * position leads: the timer only scrolls, `onScroll` derives the index, and the index drives the
 * dots, the next turn, the cards that are drawn and the exposure events. A swipe by hand therefore
 * takes the same path as an automatic turn. The prefetch of pictures is guarded by a flag that all
 * carousels share.
 */
import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import type { ActivityInfo } from '#/campaigns/activityApi';
import { isHomeActivityBannerVisible } from '#/campaigns/activityTimes';
import { useActivityList } from '#/campaigns/useActivityList';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { snapCard, snapRow } from '#/platform/touch/snapScroll';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { DynamicBannerCardItem, DynamicBannerV2CardItem } from './BannerCards';
import { buildHomeActivityBannerCardViewModel, hasHomeActivityV2Banner } from './readActivity';
import { bannerIdOf, trackingPayloadOf, useOpenBanner } from './useOpenBanner';

const ADVANCE_MS = 3000;

let isPrefetched = false;

/** Once in a run: the carousels further down the feed then find their pictures at hand. */
function prefetchBackgrounds(activities: ActivityInfo[]): void {
  if (isPrefetched) return;
  // Set before the loop, so carousels mounted in the meantime start no second round. Activities
  // that arrive later are not prefetched.
  isPrefetched = true;
  for (const activity of activities) {
    // The language can stay empty because only the picture's address is used.
    const { backgroundUrl } = buildHomeActivityBannerCardViewModel(activity, '');
    // Must match what the cards ask for: only the legacy card transforms its address.
    const address = hasHomeActivityV2Banner(activity) ? backgroundUrl : transformImage(backgroundUrl);
    // A failed prefetch may be ignored, since the card requests the picture itself when drawn.
    if (address) Image.prefetch(address).catch(() => {});
  }
}

/** The banners that are on display, turning by themselves. `fromScreen` is the series of the feed around them. */
export function CardBanner({ fromScreen }: { fromScreen: string }) {
  // The feed around it has asked for them, and scrolls past many carousels.
  const { data } = useActivityList({ revalidateOnMount: false });
  // The window is tested with the time at which this filter runs. A list that has not arrived yet
  // draws nothing.
  const activities = data?.list?.filter((activity) => isHomeActivityBannerVisible(activity));
  return !!activities?.length && <Carousel activities={activities} scene={fromScreen} />;
}

function Carousel({ activities, scene }: { activities: ActivityInfo[]; scene: string }) {
  const { t, language } = useTranslation();
  const open = useOpenBanner(scene);
  const row = useRef<ScrollView>(null);
  const [index, setIndex] = useState(0);
  // Most carousels are scrolled past before they turn: of the cards ahead only the next one stands ready.
  const [lastDrawn, setLastDrawn] = useState(1);
  // Setting state while rendering makes React render again at once, before the children. The value
  // only grows: index 1 raises it to 2 and a jump to 3 raises it to 4, so cards once drawn stay
  // drawn.
  if (index >= lastDrawn) setLastDrawn(index + 1);
  const count = activities.length;
  /** One column of the feed. */
  const width = (useAppWindow().width - 5) / 2;
  // A list that has become shorter can leave the index past its end; the hook accepts the
  // undefined card.
  useExposure(activities, activities[index], scene);

  useEffect(() => prefetchBackgrounds(activities), [activities]);
  useEffect(() => {
    if (count < 2) return;
    // With three cards of width 190 the targets are 190, 380 and then 0 again.
    const x = index + 1 < count ? (index + 1) * width : 0;
    // Each new index restarts the interval, so a card reached by hand also gets its full three
    // seconds. If a scroll leaves the index unchanged, the interval tries the same target again.
    const timer = setInterval(() => row.current?.scrollTo({ x, animated: true }), ADVANCE_MS);
    return () => clearInterval(timer);
  }, [index, count, width]);

  // Cards not yet drawn still take their full width, which keeps offsets and snapping right. The
  // index is the nearest card: at width 190 an offset of 90 gives 0 and 100 gives 1. The lower
  // bound catches the negative offsets of a bounce at the left edge.
  return (
    <>
      <ScrollView
        ref={row}
        horizontal
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        snapToInterval={width}
        disableIntervalMomentum
        decelerationRate="fast"
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => setIndex(Math.max(0, Math.round(nativeEvent.contentOffset.x / width)))}
        style={[{ width }, snapRow]}
      >
        {activities.map((activity, place) => (
          <Pressable
            key={bannerIdOf(activity)}
            role="link"
            aria-label={buildHomeActivityBannerCardViewModel(activity, language).title ?? t('View details')}
            onPress={() => open(activity)}
            style={[{ width }, snapCard]}
          >
            {place <= lastDrawn &&
              (hasHomeActivityV2Banner(activity) ? (
                <DynamicBannerV2CardItem activity={activity} language={language} />
              ) : (
                <DynamicBannerCardItem activity={activity} />
              ))}
          </Pressable>
        ))}
      </ScrollView>
      {count > 1 && (
        <View style={styles.dots}>
          {activities.map((activity, place) => (
            <View key={bannerIdOf(activity)} style={[styles.dot, place === index && styles.current]} />
          ))}
        </View>
      )}
    </>
  );
}

/** Each card is reported once in the life of a carousel. */
function useExposure(activities: ActivityInfo[], shown: ActivityInfo | undefined, scene: string): void {
  // Kept in a ref because marking a card as reported must not cause a render.
  const reported = useRef(new Set<string>());
  const reportAll = useEffectEvent(() =>
    sendEvent('character_page_exposure', {
      scene,
      type: 'banner',
      banner: activities.map(bannerIdOf).join(),
    }),
  );
  // Reports the list as it stands on mounting; later changes to it send no second event of this
  // kind.
  useEffect(() => reportAll(), []);
  useEffect(() => {
    // The ids are compared because a refreshed list can bring a new object for the same card,
    // which runs this effect again.
    if (!shown || reported.current.has(bannerIdOf(shown))) return;
    reported.current.add(bannerIdOf(shown));
    sendEvent('activity_banner_exposure', trackingPayloadOf(shown, scene));
  }, [shown, scene]);
}

/**
 * The dots lie over the cards, so they let touches through to the card beneath.
 */
const styles = ScaledSheet.create({
  dots: {
    position: 'absolute',
    bottom: 16,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 4,
    pointerEvents: 'none',
  },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: colors.textFaint },
  current: { width: 24, backgroundColor: colors.text },
});
