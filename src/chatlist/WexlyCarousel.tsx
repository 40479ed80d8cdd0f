import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { takeOverTouch } from '#/platform/touch/takeOverTouch';

/** Cards further out are not drawn. */
const MOST_DRAWN = 7;
const GAP = 12;
/** A row that is let go rolls on for so many seconds at its speed. */
const SWING = 0.15;
const SPRING = { damping: 30, stiffness: 220, overshootClamping: true };

interface Props<Item> {
  width: number;
  height: number;
  data: Item[];
  keyExtractor: (item: Item, index: number) => string;
  renderItem: (item: Item) => ReactNode;
  /** Of everything here, so that the cards follow the finger. */
  scale: SharedValue<number>;
}

/** A ring of cards: the first one stands in the middle, and behind the last one it comes again. */
export function WexlyCarousel<Item>({ width, height, data, keyExtractor, renderItem, scale }: Props<Item>) {
  const step = width + GAP;
  /** How many cards the ring has been turned. It is never wound back. */
  const turn = useSharedValue(0);
  const start = useSharedValue(0);
  const [middle, setMiddle] = useState(0);
  useAnimatedReaction(
    () => Math.round(turn.get()),
    (now, before) => {
      if (before !== null && now !== before) scheduleOnRN(setMiddle, now);
    },
  );

  const swipe = Gesture.Pan()
    .activeOffsetX([-8, 8])
    .failOffsetY([-8, 8])
    .onStart(() => {
      start.set(turn.get());
      scheduleOnRN(takeOverTouch);
    })
    .onUpdate(({ translationX }) => turn.set(start.get() - translationX / scale.get() / step))
    .onEnd(({ velocityX }) => {
      const swing = (velocityX * SWING) / scale.get() / step;
      turn.set(withSpring(Math.round(turn.get() - swing), SPRING));
    });

  const drawn = Math.min(data.length, MOST_DRAWN);
  const first = middle - Math.floor((drawn - 1) / 2);
  /** A swipe may begin on any card. */
  const beside = Math.floor(drawn / 2) * step;
  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View style={[styles.cards, { width: width + 2 * beside, height, marginHorizontal: -beside }]}>
        {Array.from({ length: drawn }, (_, i) => {
          const place = first + i;
          const index = ((place % data.length) + data.length) % data.length;
          const item = data[index]!;
          return (
            <Card
              key={keyExtractor(item, index)}
              place={place}
              turn={turn}
              step={step}
              reach={drawn / 2}
              width={width}
            >
              {renderItem(item)}
            </Card>
          );
        })}
      </View>
    </GestureDetector>
  );
}

interface CardProps {
  /** Where on the ring it stands, counted on from turn to turn. */
  place: number;
  turn: SharedValue<number>;
  step: number;
  /** So many cards from the middle it goes over to the other end, unseen. */
  reach: number;
  width: number;
  children: ReactNode;
}

function Card({ place, turn, step, reach, width, children }: CardProps) {
  const style = useAnimatedStyle(() => {
    const distance = place - turn.get();
    return {
      opacity: Math.min(1, Math.max(0, 2 * (reach - Math.abs(distance)))),
      transform: [{ translateX: distance * step }],
    };
  });
  return <Animated.View style={[styles.card, { width }, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  cards: { alignItems: 'center', pointerEvents: 'box-none' },
  card: { position: 'absolute', top: 0, bottom: 0 },
});
