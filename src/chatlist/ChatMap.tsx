/*
 * Lays the chats out by day in a corridor that is scrolled upside down, with two totals below it.
 * Empty blocks give the scroll view its length and its stops, while the days themselves lie over
 * them in absolute places and are mounted only near the front. The scroll handler keeps the
 * position in scrollY, which ListItem reads to place its day. Rounded to whole days, it also
 * reaches React as front, which decides what is mounted and which games count as seen.
 */
import ArrowDown from 'lucide-react-native/icons/chevron-down';
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { ChattedItem } from '#/chatdata/types';
import { getSimulatorTrackingFromChatItem, trackSimulatorCardExposure } from '#/games/simulatorCardTracking';
import { useTranslation } from '#/i18n/useTranslation';
import { snapColumn, snapStart } from '#/platform/touch/snapScroll';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { countMessages } from './countMessages';
import { groupByDay } from './groupByDay';
import { ListItem } from './ListItem';
import { useOpenChattedItem } from './useOpenChattedItem';
import type { ChattedListChange } from './useUserChattedList';

/** Days that stand in the corridor at once. */
const DAYS_IN_VIEW = 3;
/**
 * Milliseconds that the same games must stay in view before they are reported.
 */
const SEEN_MS = 1000;

interface Props {
  /** Everything that the user has chatted with. */
  data: ChattedItem[];
  mutate: ChattedListChange;
  setSelectedItem: (item: ChattedItem) => void;
  setSelectedModalShow: (show: boolean) => void;
  /**
   * Called after each layout of the corridor and each change of the content's size, so it must
   * bear being called repeatedly.
   */
  onListRendered: () => void;
}

/** The chats as a corridor through the days: pulled down, it brings earlier ones to the front. */
export function ChatMap({ data, mutate, setSelectedItem, setSelectedModalShow, onListRendered }: Props) {
  const { t, language } = useTranslation();
  const open = useOpenChattedItem('corridor', mutate);
  // The index in this array is the place in the corridor, counted from the front.
  const days = groupByDay(data, language);

  // Stays 0 until the first layout. Until then no day is drawn, and the division below is avoided.
  const [rowHeight, setRowHeight] = useState(0);
  const scrollY = useSharedValue(0);
  const [front, setFront] = useState(0);
  // The sign is turned so that a day's distance is scrollY plus its index times the row height.
  // With rows of 200 and an offset of 400, day 2 is at -400 + 400 = 0, the front.
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => scrollY.set(-contentOffset.y));
  useAnimatedReaction(
    () => (rowHeight > 0 ? Math.round(-scrollY.get() / rowHeight) : 0),
    (now, before) => {
      // React is told of a new day, not of every frame: with rows of 200, offsets of 290 and 310
      // round to 1 and 2, which makes one call. On the first run there is no earlier value, and
      // front is 0 already.
      if (before !== null && now !== before) scheduleOnRN(setFront, now);
    },
    [rowHeight],
  );
  // Hidden by opacity, the arrow keeps its room. If it were removed, the corridor would be laid
  // out anew and the row height would change.
  const isMoved = useAnimatedStyle(() => ({ opacity: scrollY.get() < 0 ? 1 : 0 }));

  const seenGames = days
    .slice(front, front + DAYS_IN_VIEW)
    .flatMap(({ items }) => items.filter((item) => item.item_type === 'game'));
  // Reads the games of the latest render, so the effect below need not depend on the array, which
  // is new each time.
  const reportSeen = useEffectEvent(() => {
    for (const game of seenGames) {
      trackSimulatorCardExposure({ ...getSimulatorTrackingFromChatItem(game), pageName: 'time_corridor' });
    }
  });
  // With every step those that stay in view are seen anew.
  const sightings = seenGames.map((game) => `${front} ${game.game_id}`).join();
  // A step to another day changes the string while games are in view, and the cleanup stops the
  // running timer. Days that are scrolled past quickly are therefore not reported.
  useEffect(() => {
    if (!sightings) return;
    const timer = setTimeout(() => reportSeen(), SEEN_MS);
    return () => clearTimeout(timer);
  }, [sightings]);

  // The window opens in a later task, when the item has already been handed over, and not in the
  // same update.
  const select = (item: ChattedItem) => {
    setSelectedItem(item);
    setTimeout(() => setSelectedModalShow(true));
  };

  // Two extra rows at the end let the last day reach the front: 10 days of 213 give 12 × 213 =
  // 2556, less a view of 639 leaves 1917, or 9 × 213. Mounted are the days from one before the
  // front to three after it, so for front 2 those from 1 to 5. Nearer days get the higher zIndex
  // and cover those behind.
  return (
    <View style={styles.map}>
      <View
        style={styles.corridor}
        onLayout={({ nativeEvent }) => {
          // Rounded to whole points, as stops, blocks and days are all multiples of it: 640 / 3
          // gives 213.
          setRowHeight(Math.round(nativeEvent.layout.height / DAYS_IN_VIEW));
          onListRendered();
        }}
      >
        {/* It starts at its lower end: turned upside down, with every day turned back. */}
        <Animated.ScrollView
          style={[styles.turned, snapColumn]}
          onScroll={onScroll}
          scrollEventThrottle={1}
          onContentSizeChange={onListRendered}
          showsVerticalScrollIndicator={false}
          snapToInterval={rowHeight}
          decelerationRate="fast"
        >
          {days.map(({ key }) => (
            <View key={key} style={[{ height: rowHeight }, snapStart]} />
          ))}
          {/* What stands behind the last day when that is in front. */}
          <View style={{ height: rowHeight * (DAYS_IN_VIEW - 1) }} />
          {rowHeight > 0 &&
            days.map(
              (day, i) =>
                i >= front - 1 &&
                i <= front + DAYS_IN_VIEW && (
                  <View
                    key={`day ${day.key}`}
                    style={[styles.day, { top: i * rowHeight, height: rowHeight, zIndex: days.length - i }]}
                  >
                    <ListItem
                      day={day}
                      position={i}
                      scrollY={scrollY}
                      rowHeight={rowHeight}
                      onPress={open}
                      onLongPress={select}
                    />
                  </View>
                ),
            )}
        </Animated.ScrollView>
      </View>
      <Animated.View style={[styles.arrow, isMoved]}>
        <Icon icon={ArrowDown} size={18} color={colors.textSoft} />
      </Animated.View>
      <View style={styles.bar}>
        <Total label={t('Chats')} count={data.length} />
        <View style={styles.divider} />
        <Total label={t('Interactions')} count={data.reduce((sum, item) => sum + countMessages(item), 0)} />
      </View>
    </View>
  );
}

const Total = ({ label, count }: { label: string; count: number }) => (
  <View style={styles.total}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.count}>{formatNumber(count)}</Text>
  </View>
);

/**
 * A scale of -1 mirrors both axes, which equals half a turn. The same on each day cancels it, so
 * texts stand upright while the scrolling stays reversed.
 */
const styles = ScaledSheet.create({
  map: { flex: 1 },
  corridor: { flex: 1, overflow: 'hidden' },
  turned: { flex: 1, transform: [{ scale: -1 }] },
  day: { position: 'absolute', left: 0, right: 0, transform: [{ scale: -1 }], pointerEvents: 'box-none' },
  arrow: { alignItems: 'center', height: 18, pointerEvents: 'none' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    marginHorizontal: 12,
    marginBottom: 8,
    borderRadius: 22,
    backgroundColor: colors.surfaceRaised,
  },
  total: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  divider: { width: 1, height: 16, backgroundColor: 'rgba(255, 255, 255, 0.15)' },
  label: { color: colors.textSoft, fontSize: 13 },
  count: { ...textStyles.label, fontWeight: '700' },
});
