import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { createStore } from 'zustand';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import type { PullHandlers } from '#/platform/touch/PullArea';
import { vibrate } from '#/ui/controls/haptics';
import { claimsTouch, dampPull, isAtTop, PULL_REFRESH_CONFIG } from './pullGesture';

const { ANIMATION_DURATION, RESTING_POSITION, ROTATION_ANGLE, TRIGGER_THRESHOLD } = PULL_REFRESH_CONFIG;

/** One that is over sooner would only flicker. */
const SHORTEST_REFRESH_MS = 500;

/** Begins a refresh. What it gives to wait for, if anything, is waited for, and may fail. */
export type Refresh = () => unknown;

export const runRefresh = (refresh: Refresh): Promise<unknown> =>
  Promise.allSettled([refresh(), new Promise((resolve) => setTimeout(resolve, SHORTEST_REFRESH_MS))]);

/**
 * What the pull looks like while it lasts. The animations read these; the feed itself is not drawn again. They are
 * the framework's own, so that Home needs no animation library.
 */
export interface Pull {
  /** How far the feed is pulled down. */
  pullDownPosition: Animated.Value;
  /** Of the arrow, in degrees. */
  rotation: Animated.Value;
  /** 1 while a finger pulls; 0 during a refresh and while the feed springs back after it. */
  arrowOpacity: Animated.Value;
}

/** Pulling a list down at its top, by finger or mouse, refreshes it. */
export function usePullToRefresh(refresh: Refresh) {
  const [refreshing, setRefreshing] = useState(false);
  const latest = useRef(refresh);
  useEffect(() => {
    latest.current = refresh;
  });

  const [touch] = useState(() => {
    const pull: Pull = {
      pullDownPosition: new Animated.Value(0),
      rotation: new Animated.Value(0),
      arrowOpacity: new Animated.Value(1),
    };
    const { pullDownPosition, rotation, arrowOpacity } = pull;
    let isPulled = false;
    let isReadyToRefresh = false;
    let isRefreshing = false;
    let scrollPosition = 0;
    let inSidewaysScroller = false;
    const canPull = createStore<boolean>(() => true);
    const updateCanPull = () => canPull.setState(!isRefreshing && isAtTop(scrollPosition));

    const turnArrow = (toValue: number) =>
      Animated.timing(rotation, {
        toValue,
        duration: ANIMATION_DURATION,
        useNativeDriver: hasNativeDriver,
      }).start();

    const reset = () => {
      isPulled = false;
      isReadyToRefresh = false;
      rotation.setValue(0);
      arrowOpacity.setValue(1);
    };

    const spring = (toValue: number, damping: number, stiffness: number, onEnd?: () => void) =>
      Animated.spring(pullDownPosition, {
        toValue,
        damping,
        stiffness,
        mass: 4,
        overshootClamping: true,
        useNativeDriver: hasNativeDriver,
      }).start(({ finished }) => finished && onEnd?.());

    const follow = (distance: number) => {
      // A touch that was taken over for its way sideways may go down anywhere in the feed.
      const length = isAtTop(scrollPosition) ? dampPull(distance) : 0;
      pullDownPosition.setValue(length);
      isPulled = length > 0;
      const isReady = length >= TRIGGER_THRESHOLD;
      if (isReady === isReadyToRefresh) return;
      isReadyToRefresh = isReady;
      turnArrow(isReady ? ROTATION_ANGLE : 0);
      if (isReady) vibrate('Medium');
    };

    const onRefreshComplete = () => {
      setRefreshing(false);
      isRefreshing = false;
      updateCanPull();
      spring(0, 120, 200, reset);
    };

    const onPanRelease = () => {
      if (!isReadyToRefresh) {
        spring(0, 100, 180, reset);
        return;
      }
      spring(RESTING_POSITION, 15, 180);
      setRefreshing(true);
      isRefreshing = true;
      updateCanPull();
      arrowOpacity.setValue(0);
      runRefresh(latest.current).then(onRefreshComplete);
    };

    const handlers: PullHandlers = {
      canPull,
      startDistance: PULL_REFRESH_CONFIG.MIN_PULL_DISTANCE,
      sidewaysTolerance: PULL_REFRESH_CONFIG.HORIZONTAL_PAN_TOLERANCE,
      claims: {
        onStartShouldSetPanResponderCapture: () => {
          inSidewaysScroller = false;
          return false;
        },
        onMoveShouldSetPanResponder: (_, { dx, dy }) =>
          !isRefreshing && claimsTouch({ dx, dy, scrollPosition, inSidewaysScroller }),
      },
      // The list may still be on its way home from the last refresh.
      onStart: reset,
      onMove: follow,
      onEnd: onPanRelease,
    };

    return {
      values: pull,
      /** For the `Animated.View` around the list. */
      pulledStyle: { transform: [{ translateY: pullDownPosition }] },
      /** For the `PullArea` around both. */
      handlers,
      /** For what scrolls sideways inside the feed. The question comes to it after it came to the feed. */
      sidewaysHandlers: {
        onStartShouldSetResponderCapture: () => {
          inSidewaysScroller = true;
          return false;
        },
      },
      onScroll: (offset: number) => {
        scrollPosition = offset;
        updateCanPull();
        if (isAtTop(offset) || !isPulled) return;
        reset();
        pullDownPosition.setValue(0);
      },
    };
  });

  return { ...touch, refreshing };
}
