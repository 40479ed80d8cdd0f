import { useEffect, useRef, useState } from 'react';
import { Dimensions, type GestureResponderEvent, type GestureResponderHandlers } from 'react-native';
import { getAppWindow } from '#/platform/drawing/appWindow';
import { expectNextTap } from '#/platform/touch/SecondTapGuard';

const TAP_SLOP = 10;
const LONG_PRESS_MS = 1000;

export interface Point {
  x: number;
  y: number;
}

/** In the app's column, which stands in the middle of a wide window. */
const pointOf = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Point => ({
  x: pageX - (Dimensions.get('window').width - getAppWindow().width) / 2,
  y: pageY,
});

/** Taps and long presses on the scene. Controls lie over it and keep their touches to themselves. */
export function useSceneTouches(onTap: () => void, onLongPress: (point: Point) => void) {
  const [ripples, setRipples] = useState<(Point & { id: number })[]>([]);
  const rippleCount = useRef(0);
  const press = useRef<Point & { timer: ReturnType<typeof setTimeout> }>(undefined);
  useEffect(() => () => clearTimeout(press.current?.timer), []);

  function addRipple(event: GestureResponderEvent) {
    rippleCount.current += 1;
    const ripple = { ...pointOf(event), id: rippleCount.current };
    // A key presses at no point.
    if (ripple.y > 0) setRipples((playing) => [...playing, ripple]);
  }

  function endPress() {
    clearTimeout(press.current?.timer);
    press.current = undefined;
  }

  const touches: GestureResponderHandlers = {
    onStartShouldSetResponder: () => true,
    onResponderGrant(event) {
      endPress();
      const start = pointOf(event);
      const timer = setTimeout(() => {
        endPress();
        onLongPress(start);
      }, LONG_PRESS_MS);
      press.current = { ...start, timer };
    },
    onResponderMove(event) {
      const { x, y } = pointOf(event);
      if (press.current && Math.hypot(x - press.current.x, y - press.current.y) >= TAP_SLOP) endPress();
    },
    onResponderRelease(event) {
      if (!press.current) return;
      endPress();
      addRipple(event);
      onTap();
      expectNextTap();
    },
    onResponderTerminate: endPress,
  };

  const removeRipple = (id: number) => setRipples((playing) => playing.filter((ripple) => ripple.id !== id));
  return { touches, ripples, addRipple, removeRipple };
}
