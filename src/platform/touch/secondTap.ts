import type { GestureResponderEvent } from 'react-native';
import { isDroppedTap } from './doubleTap';

/** For the view that holds the whole app: it takes the taps that go nowhere. */
export const secondTaps = {
  onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent): boolean =>
    isDroppedTap(nativeEvent.timestamp, nativeEvent.pageX, nativeEvent.pageY),
};
