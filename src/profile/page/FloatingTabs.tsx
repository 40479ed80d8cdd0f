import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { PAGE_COLOR } from './scrolling';

interface Props {
  scrollY: SharedValue<number>;
  /** The offset from which they float. */
  threshold: number;
  children: ReactNode;
}

/** A copy of the tabs at the top of the list. It exists, for fingers and screen readers, only while it's pinned. */
export function FloatingTabs({ scrollY, threshold, children }: Props) {
  const [isPinned, setPinned] = useState(false);
  useAnimatedReaction(
    () => scrollY.get() >= threshold,
    (pinned, before) => {
      if (pinned !== before) scheduleOnRN(setPinned, pinned);
    },
  );
  const shown = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [threshold, threshold + 1], [0, 1], 'clamp'),
  }));
  return <Animated.View style={[styles.bar, shown]}>{isPinned && children}</Animated.View>;
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: PAGE_COLOR },
});
