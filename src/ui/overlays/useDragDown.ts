import { Gesture, type PanGesture } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { Slide } from './useSlide';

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
