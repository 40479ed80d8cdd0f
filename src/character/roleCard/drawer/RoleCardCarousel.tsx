import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { snapRow } from '#/platform/touch/snapScroll';
import { s } from '#/ui/theme/ScaledSheet';
import type { CarouselEntry } from './carouselEntries';
import { getRoleCardIndexFromOffset, ROLE_CARD_SNAP_INTERVAL, SIDE_PADDING } from './drawerLayout';
import { UserRoleCardCarouselCard } from './UserRoleCardCarouselCard';

interface Props {
  entries: CarouselEntry[];
  activeIndex: number;
  /** Of the card in use. */
  hasRedDot: boolean;
  /** Another card has come to the middle. */
  onCentre: (index: number) => void;
  onPress: (entry: CarouselEntry) => void;
}

export function RoleCardCarousel({ entries, activeIndex, hasRedDot, onCentre, onPress }: Props) {
  const offset = useSharedValue(0);
  const centred = useSharedValue(0);
  const count = entries.length;
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.set(contentOffset.x);
    const index = getRoleCardIndexFromOffset(contentOffset.x, count);
    if (index === centred.get()) return;
    centred.set(index);
    scheduleOnRN(onCentre, index);
  });

  return (
    <Animated.ScrollView
      horizontal
      snapToInterval={ROLE_CARD_SNAP_INTERVAL}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={follow}
      style={snapRow}
      contentContainerStyle={{ paddingHorizontal: SIDE_PADDING, paddingTop: s(16) }}
    >
      {entries.map((entry, index) => (
        <UserRoleCardCarouselCard
          // By place: a browser keeps a snapped card in the middle, also when one is put before it.
          // biome-ignore lint/suspicious/noArrayIndexKey: the cards hold no state
          key={index}
          entry={entry}
          index={index}
          isCentred={index === activeIndex}
          offset={offset}
          hasRedDot={hasRedDot && !!entry.inUserRoleCard}
          onPress={() => onPress(entry)}
        />
      ))}
    </Animated.ScrollView>
  );
}
