import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { snapRow } from '#/platform/touch/snapScroll';
import { s } from '#/ui/theme/ScaledSheet';
import type { CarouselEntry } from './carouselEntries';
import { getRoleCardIndexFromOffset, useCardStep } from './drawerLayout';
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
  const step = useCardStep();
  const offset = useSharedValue(0);
  const centred = useSharedValue(0);
  const count = entries.length;
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.set(contentOffset.x);
    const index = getRoleCardIndexFromOffset(contentOffset.x, step, count);
    if (index === centred.get()) return;
    centred.set(index);
    scheduleOnRN(onCentre, index);
  });

  return (
    <Animated.ScrollView
      horizontal
      snapToInterval={step}
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={follow}
      style={snapRow}
      // Lets the first and the last card stand in the middle.
      contentContainerStyle={{ paddingHorizontal: step / 2, paddingTop: s(16) }}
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
