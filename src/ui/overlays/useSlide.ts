import { useEffect } from 'react';
import {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  type WithTimingConfig,
  withTiming,
} from 'react-native-reanimated';

export interface Slide {
  /** How far the panel stands below its place. */
  offset: SharedValue<number>;
  /** For an animated view: moves it down by the offset. */
  style: ReturnType<typeof useAnimatedStyle>;
  slideIn: () => void;
  slideOut: () => void;
}

/** A panel that slides up while `open`, and down by `distance` when it closes. */
export function useSlide(open: boolean, distance: number, timing?: WithTimingConfig): Slide {
  const offset = useSharedValue(distance);
  const slideIn = () => offset.set(withTiming(0, timing));
  const slideOut = () => offset.set(withTiming(distance, timing));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a window that changes its size moves nothing
  useEffect(() => {
    if (open) slideIn();
    else slideOut();
  }, [open]);
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return { offset, style, slideIn, slideOut };
}
