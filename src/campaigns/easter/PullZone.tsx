/*
 * Turns an upward drag into the stages of the smash. The gesture callbacks keep the pull in a
 * shared value, which moves the view without a React render, and hand calls into the smash or
 * React state over with scheduleOnRN. Touching down starts the pull, moving lifts the area up to a
 * limit, and letting go either draws or springs back and cancels. Reaching the limit also sets
 * React state, whose effect runs the vibration.
 */
import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '#/i18n/useTranslation';
import { vibrate } from '#/ui/controls/haptics';
import type { EggSmash } from './eggSmash';

const PULL_THRESHOLD = 108;
/**
 * About 84 of the 108 points: a release a little short of the limit still draws, though the
 * trembling needs the full pull.
 */
const DRAW_TRIGGER_OFFSET = 0.78 * PULL_THRESHOLD;

const BURST = { impacts: 7, apartMs: 80, everyMs: 750 };

/** The phone trembles, with short rests, until the function that this gives is called. */
function startBursts(): () => void {
  let timer: ReturnType<typeof setTimeout>;
  function impact(number: number) {
    vibrate('Light');
    const next = (number + 1) % BURST.impacts;
    // The last impact has number 6, so next is 0 and the rest is 750 - 6 * 80 = 270 ms. A series
    // thus begins 750 ms after the one before.
    timer = setTimeout(() => impact(next), next ? BURST.apartMs : BURST.everyMs - number * BURST.apartMs);
  }
  impact(0);
  return () => clearTimeout(timer);
}

/** The unseen area over the ears, which follows the finger. */
export function PullZone({ smash, style }: { smash: EggSmash; style: ViewStyle }) {
  const { t } = useTranslation();
  const { startPulling, cancelPulling, triggerDraw } = smash;
  const pullOffset = useSharedValue(0);
  const [isAtTop, setAtTop] = useState(false);
  // Leaving the top or unmounting runs the returned cleanup, which ends the trembling.
  useEffect(() => (isAtTop ? startBursts() : undefined), [isAtTop]);
  const lifted = useAnimatedStyle(() => ({ transform: [{ translateY: -pullOffset.get() }] }));

  const pan = Gesture.Pan()
    .minDistance(0)
    .onBegin(() => {
      pullOffset.set(0);
      scheduleOnRN(startPulling);
    })
    .onUpdate(({ translationY }) => {
      const offset = Math.min(Math.max(-translationY, 0), PULL_THRESHOLD);
      const isUp = offset === PULL_THRESHOLD;
      // Compares with the offset of the previous update, so it must run before the new one is
      // stored. React hears of a crossing, not of each movement.
      if (isUp !== (pullOffset.get() === PULL_THRESHOLD)) scheduleOnRN(setAtTop, isUp);
      pullOffset.set(offset);
    })
    .onFinalize(() => {
      scheduleOnRN(setAtTop, false);
      // On a draw the offset stays where the finger left it, and cancelPulling is not called.
      if (pullOffset.get() >= DRAW_TRIGGER_OFFSET) return scheduleOnRN(triggerDraw);
      pullOffset.set(withSpring(0));
      scheduleOnRN(cancelPulling);
    });

  return (
    <GestureDetector gesture={pan}>
      <Animated.View
        accessible
        role="button"
        aria-label={t('Pull the bunny ears to open the Easter surprise')}
        // Somebody who is read to can't pull, and there is no other way out.
        accessibilityActions={[{ name: 'activate' }]}
        onAccessibilityAction={triggerDraw}
        style={[style, lifted]}
      />
    </GestureDetector>
  );
}
