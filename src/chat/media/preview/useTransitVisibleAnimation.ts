import { useEffect, useState } from 'react';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useLinger } from '#/lib/useLinger';
import type { WindowRect, WindowSize } from '#/platform/drawing/appWindow';

const ZOOM_MS = 300;

/** Lets a layer of the window's size grow out of a frame, and shrink back into it. */
export function useTransitVisibleAnimation(shown: boolean, from: WindowRect, window: WindowSize) {
  const scale = from.width / window.width;
  const offsetX = from.x + from.width / 2 - window.width / 2;
  const offsetY = from.y + from.height / 2 - window.height / 2;
  const grown = useSharedValue(0);
  const [hasGrown, setGrown] = useState(false);

  useEffect(() => {
    grown.set(withTiming(shown ? 1 : 0, { duration: ZOOM_MS }));
    const timer = setTimeout(() => setGrown(shown), shown ? ZOOM_MS : 0);
    return () => clearTimeout(timer);
  }, [grown, shown]);

  const zoom = useAnimatedStyle(() => {
    const rest = 1 - grown.get();
    return {
      transform: [
        { translateX: offsetX * rest },
        { translateY: offsetY * rest },
        { scale: 1 + (scale - 1) * rest },
      ],
    };
  });
  const fade = useAnimatedStyle(() => ({ opacity: grown.get() }));

  return { isDrawn: useLinger(shown, ZOOM_MS), opened: shown && hasGrown, zoom, fade };
}
