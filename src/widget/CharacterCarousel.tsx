import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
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
/** Points per second; a finger that leaves the row more slowly gives it no swing. */
const SWING = 50;
const SPRING = { damping: 30, stiffness: 260, overshootClamping: true };

/** One card in the middle, its neighbours smaller beside it. A swipe or a tap selects another one. */
export function CharacterCarousel({ cards, selectedId, onSelect }: Props) {
  const last = cards.length - 1;
  const selected = cards.findIndex((card) => card.id === selectedId);
  /** How far the row is moved to the left; a card stands at each multiple of the step. */
  const offset = useSharedValue(Math.max(0, selected) * STEP);
  const start = useSharedValue(0);
  /** In a browser the end of a swipe with the mouse is also a click on the card under it. */
  const swiped = useSharedValue(false);

  useEffect(() => {
    if (selected >= 0) offset.set(withSpring(selected * STEP, SPRING));
  }, [selected, offset]);

  function endSwipe(index: number) {
    onSelect(cards[index]!.id);
    setTimeout(() => swiped.set(false), 100);
  }

  const swipe = Gesture.Pan()
    .activeOffsetX([-8, 8])
    .failOffsetY([-12, 12])
    .onStart(() => {
      start.set(offset.get());
      swiped.set(true);
    })
    .onUpdate(({ translationX }) => {
      offset.set(Math.min(Math.max(start.get() - translationX, -STEP / 3), (last + 1 / 3) * STEP));
    })
    .onEnd(({ velocityX }) => {
      const place = offset.get() / STEP;
      let target = Math.round(place);
      if (velocityX > SWING) target = Math.floor(place);
      if (velocityX < -SWING) target = Math.ceil(place);
      target = Math.min(Math.max(target, 0), last);
      offset.set(withSpring(target * STEP, SPRING));
      scheduleOnRN(endSwipe, target);
    });

  const row = useAnimatedStyle(() => ({ transform: [{ translateX: -offset.get() }] }));

  return (
    <GestureDetector gesture={swipe}>
      <View role="radiogroup" style={styles.carousel}>
        <Animated.View style={[styles.row, row]}>
          {cards.map((card, index) => (
            <Card
              key={card.id}
              card={card}
              index={index}
              offset={offset}
              selected={index === selected}
              onPress={() => {
                if (!swiped.get()) onSelect(card.id);
              }}
            />
          ))}
        </Animated.View>
      </View>
    </GestureDetector>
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
    <Animated.View style={[styles.card, size]}>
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
  carousel: { height: CARD, overflow: 'hidden', userSelect: 'none' },
  row: { flexDirection: 'row', gap: GAP, left: '50%', marginLeft: -CARD / 2 },
  card: {
    width: CARD,
    height: CARD,
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.surfaceRaised,
  },
  // A mouse would pick the picture up instead of moving the row.
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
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
