import type { CSSAnimationProperties } from 'react-native-reanimated';

/** For an animated view: it comes out of nothing when it is first drawn. */
export const fadeIn = (animationDuration: number): CSSAnimationProperties => ({
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration,
  animationTimingFunction: 'linear',
});
