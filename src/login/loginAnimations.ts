import {
  type CSSAnimationProperties,
  cubicBezier,
  Easing,
  FadeIn,
  FadeInLeft,
  FadeOut,
  FadeOutLeft,
} from 'react-native-reanimated';

// How parts of a screen come and go; times in milliseconds.

export const loginSlideIn = (delay = 0, duration = 300) =>
  FadeInLeft.delay(delay)
    .duration(duration)
    .easing(Easing.linear)
    .withInitialValues({ opacity: 0, transform: [{ translateX: -100 }] });

export const loginSlideOut = (delay = 0, duration = 300) =>
  FadeOutLeft.delay(delay).duration(duration).easing(Easing.linear);

export const loginFadeIn = (delay = 300, duration = 300) =>
  FadeIn.delay(delay).duration(duration).easing(Easing.linear);

export const loginFadeOut = (delay = 300, duration = 300) =>
  FadeOut.delay(delay).duration(duration).easing(Easing.linear);

// Cubic curves, written as Bézier curves because a browser knows only those.
const easeOut = cubicBezier(1 / 3, 1, 2 / 3, 1);
const easeIn = cubicBezier(1 / 3, 0, 2 / 3, 0);

/**
 * Rises into its place from `offset` points below. A style, for an animated view's `style`: after an entering
 * animation with values of its own, a browser would hold the view where it stood then.
 */
export const loginSoftIn = (delay = 0, duration = 260, offset = 8): CSSAnimationProperties => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateY: offset }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDelay: delay,
  animationDuration: duration,
  animationTimingFunction: easeOut,
  animationFillMode: 'backwards',
});

/** Fades out in its place; a style as well. */
export const loginSoftOut = (delay = 0, duration = 160): CSSAnimationProperties => ({
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDelay: delay,
  animationDuration: duration,
  animationTimingFunction: easeIn,
  animationFillMode: 'forwards',
});
