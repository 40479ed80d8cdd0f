import type { GestureResponderEvent } from 'react-native';

/** From one touch of a double tap to the next, at most. */
const DOUBLE_TAP_MS = 400;

let hasClosed = false;
let lastTouch = 0;

/** What lay in front has closed: the second tap of a double tap was meant for it, and must not reach what lay beneath. */
export function dropSecondTap(): void {
  hasClosed = true;
}

/** For the view that holds the whole app: it takes the taps that go nowhere. */
export const secondTaps = {
  onStartShouldSetResponderCapture({ nativeEvent: { timestamp } }: GestureResponderEvent): boolean {
    const isDropped = hasClosed && timestamp - lastTouch < DOUBLE_TAP_MS;
    hasClosed = false;
    lastTouch = timestamp;
    return isDropped;
  },
};
