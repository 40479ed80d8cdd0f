import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { useEffect, useRef } from 'react';
import { Pressable, type ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { snapCard, snapRow } from '#/platform/touch/snapScroll';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export interface CarouselCard {
  id: string;
  name: string;
  picture?: string;
}

interface Props {
  cards: CarouselCard[];
  selectedId?: string;
  onSelect: (id: string) => void;
}

const CARD = 188;
const GAP = 10;
const STEP = s(CARD + GAP);

/** The card in the middle is the selected one; its neighbours stand smaller beside it. */
export function CharacterCarousel({ cards, selectedId, onSelect }: Props) {
  const { width } = useAppWindow();
  const row = useRef<ScrollView>(null);
  const offset = useSharedValue(0);
  const centred = useSharedValue(0);

  const last = cards.length - 1;
  const select = (index: number) => onSelect(cards[index]!.id);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => {
    offset.set(contentOffset.x);
    const index = Math.min(Math.max(Math.round(contentOffset.x / STEP), 0), last);
    if (index === centred.get()) return;
    centred.set(index);
    scheduleOnRN(select, index);
  });

  const scrollTo = (index: number) => row.current?.scrollTo({ x: index * STEP });
  const selected = cards.findIndex((card) => card.id === selectedId);
  const order = cards.map((card) => card.id).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the selected card may have another place now
  useEffect(() => {
    scrollTo(Math.max(0, selected));
  }, [order]);

  return (
    <Animated.ScrollView
      ref={row}
      role="radiogroup"
      horizontal
      snapToInterval={STEP}
      disableIntervalMomentum
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={follow}
      style={snapRow}
      contentContainerStyle={[styles.row, { paddingHorizontal: (width - s(CARD)) / 2 }]}
    >
      {cards.map((card, index) => (
        <Card
          key={card.id}
          card={card}
          index={index}
          offset={offset}
          selected={index === selected}
          onPress={() => scrollTo(index)}
        />
      ))}
    </Animated.ScrollView>
  );
}

interface CardProps {
  card: CarouselCard;
  index: number;
  offset: SharedValue<number>;
  selected: boolean;
  onPress: () => void;
}

function Card({ card, index, offset, selected, onPress }: CardProps) {
  const size = useAnimatedStyle(() => {
    const distance = Math.abs(offset.get() / STEP - index);
    return { transform: [{ scale: interpolate(distance, [0, 1], [1, 0.86], Extrapolation.CLAMP) }] };
  });
  return (
    <Animated.View style={[styles.card, snapCard, size]}>
      <Pressable
        role="radio"
        aria-checked={selected}
        aria-label={card.name}
        onPress={onPress}
        style={StyleSheet.absoluteFill}
      >
        <Image source={card.picture} alt="" contentFit="cover" style={styles.picture} />
        <LinearGradient colors={['transparent', 'rgba(0, 0, 0, 0.6)']} style={styles.shade} />
        <View style={styles.foot}>
          <Text numberOfLines={1} style={styles.name}>
            {card.name}
          </Text>
          <Icon icon={MessageCircleMore} size={s(32)} />
        </View>
      </Pressable>
    </Animated.View>
  );
}

const styles = ScaledSheet.create({
  row: { gap: GAP },
  card: {
    width: CARD,
    height: CARD,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.surfaceRaised,
  },
  picture: StyleSheet.absoluteFill,
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '45%' },
  foot: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  name: { ...textStyles.heading, flex: 1 },
});
