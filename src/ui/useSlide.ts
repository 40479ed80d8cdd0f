import { useEffect } from 'react';
import { Gesture, type PanGesture } from 'react-native-gesture-handler';
import {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  type WithTimingConfig,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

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

/** A longer pull closes; a shorter one springs back. */
const CLOSING_PULL = 100;

/**
 * Pulls a sliding panel down with the finger. The end of a pull tells whether it was long enough to close; who
 * is told decides where the panel goes.
 */
export function useDragDown({ offset }: Slide, onEnd: (closing: boolean) => void): PanGesture {
  const start = useSharedValue(0);
  return (
    Gesture.Pan()
      // Taps and scrolling stay with what the panel holds.
      .activeOffsetY(10)
      .failOffsetX([-15, 15])
      .onBegin((event) => {
        start.set(event.absoluteY);
      })
      .onUpdate((event) => {
        offset.set(Math.max(0, event.absoluteY - start.get()));
      })
      .onEnd((event) => {
        scheduleOnRN(onEnd, event.absoluteY - start.get() > CLOSING_PULL);
      })
  );
}
