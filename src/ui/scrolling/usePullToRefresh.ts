import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { useEffect, useRef, useState } from 'react';
import { PanResponder } from 'react-native';
import {
  ReduceMotion,
  type SharedValue,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { takeOverTouch } from '#/platform/takeOverTouch';
import { claimsTouch, dampPull, isAtTop, PULL_REFRESH_CONFIG } from './pullGesture';

const { ANIMATION_DURATION, RESTING_POSITION, ROTATION_ANGLE, TRIGGER_THRESHOLD } = PULL_REFRESH_CONFIG;

/** One that is over sooner would only flicker. */
const SHORTEST_REFRESH_MS = 500;

/** Begins a refresh. What it gives to wait for, if anything, is waited for, and may fail. */
export type Refresh = () => unknown;

export const runRefresh = (refresh: Refresh): Promise<unknown> =>
  Promise.allSettled([refresh(), new Promise((resolve) => setTimeout(resolve, SHORTEST_REFRESH_MS))]);

/** What the pull looks like while it lasts. The animations read these; the feed itself is not drawn again. */
export interface Pull {
  /** How far the feed is pulled down. */
  pullDownPosition: SharedValue<number>;
  isReadyToRefresh: SharedValue<boolean>;
  /** Of the arrow, in degrees. */
  rotation: SharedValue<number>;
  /** The feed springs back after a refresh. */
  backing: SharedValue<boolean>;
  refreshingVal: SharedValue<boolean>;
}

/** Pulling a list down at its top, by finger or mouse, refreshes it. */
export function usePullToRefresh(refresh: Refresh) {
  const pull: Pull = {
    pullDownPosition: useSharedValue(0),
    isReadyToRefresh: useSharedValue(false),
    rotation: useSharedValue(0),
    backing: useSharedValue(false),
    refreshingVal: useSharedValue(false),
  };
  const [refreshing, setRefreshing] = useState(false);
  const latest = useRef(refresh);
  useEffect(() => {
    latest.current = refresh;
  });

  const [touch] = useState(() => {
    const { pullDownPosition, isReadyToRefresh, rotation, backing, refreshingVal } = pull;
    // No animation follows these: one that did would run with every step of the scrolling.
    let scrollPosition = 0;
    let inSidewaysScroller = false;

    const turnArrow = (angle: number) =>
      rotation.set(withTiming(angle, { duration: ANIMATION_DURATION, reduceMotion: ReduceMotion.Never }));

    const reset = () => {
      isReadyToRefresh.set(false);
      rotation.set(0);
      backing.set(false);
    };

    const spring = (to: number, damping: number, stiffness: number, onEnd?: () => void) =>
      pullDownPosition.set(
        withSpring(to, { damping, stiffness, overshootClamping: true }, (finished) => {
          'worklet';
          if (finished && onEnd) scheduleOnRN(onEnd);
        }),
      );

    const follow = (distance: number) => {
      // A touch that was taken over for its way sideways may go down anywhere in the feed.
      const length = isAtTop(scrollPosition) ? dampPull(distance) : 0;
      pullDownPosition.set(length);
      const isReady = length >= TRIGGER_THRESHOLD;
      if (isReady === isReadyToRefresh.get()) return;
      isReadyToRefresh.set(isReady);
      turnArrow(isReady ? ROTATION_ANGLE : 0);
      if (isReady) impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    };

    const onRefreshComplete = () => {
      setRefreshing(false);
      refreshingVal.set(false);
      backing.set(true);
      spring(0, 120, 200, reset);
    };

    const onPanRelease = () => {
      if (!isReadyToRefresh.get()) {
        spring(0, 100, 180, () => rotation.set(0));
        return;
      }
      spring(RESTING_POSITION, 15, 180);
      setRefreshing(true);
      refreshingVal.set(true);
      runRefresh(latest.current).then(onRefreshComplete);
    };

    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        inSidewaysScroller = false;
        return false;
      },
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        !refreshingVal.get() && claimsTouch({ dx, dy, scrollPosition, inSidewaysScroller }),
      onPanResponderGrant: () => {
        takeOverTouch();
        // The list may still be on its way home from the last refresh.
        backing.set(false);
      },
      onPanResponderMove: (_, { dy }) => follow(dy),
      onPanResponderRelease: onPanRelease,
      onPanResponderTerminate: onPanRelease,
    });

    return {
      values: pull,
      panHandlers,
      /** For what scrolls sideways inside the feed. The question comes to it after it came to the feed. */
      sidewaysHandlers: {
        onStartShouldSetResponderCapture: () => {
          inSidewaysScroller = true;
          return false;
        },
      },
      onScroll: (offset: number) => {
        scrollPosition = offset;
        if (isAtTop(offset) || pullDownPosition.get() === 0) return;
        reset();
        pullDownPosition.set(0);
      },
    };
  });

  return { ...touch, refreshing };
}
