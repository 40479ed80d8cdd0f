import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import {
  ENTER_FADE_MS,
  EXIT_DELAY_MS,
  EXIT_FADE_MS,
  type OverlayPhase,
} from '#/interactive/scene/sceneState';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';

interface Props {
  phase: OverlayPhase;
  enterDelay?: number;
  duration?: number;
  exitDelay?: number;
  exitDuration?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Fades an overlay in and out. The scene times its phases. What has yet to come up takes no touch. */
export function AnimatedWrapper(props: Props) {
  return props.phase === 'hidden' ? null : <Fade {...props} />;
}

function Fade({
  phase,
  enterDelay = 0,
  duration: enterDuration = ENTER_FADE_MS,
  exitDelay = EXIT_DELAY_MS,
  exitDuration = EXIT_FADE_MS,
  style,
  children,
}: Props) {
  const [opacity] = useState(() => new Animated.Value(0));
  const [hasBegun, setHasBegun] = useState(false);
  const isEntering = phase === 'entering';
  const delay = isEntering ? enterDelay : exitDelay;
  const duration = isEntering ? enterDuration : exitDuration;

  useEffect(() => {
    if (isEntering) opacity.setValue(0);
    const fade = Animated.timing(opacity, {
      toValue: isEntering ? 1 : 0,
      duration,
      easing: isEntering ? Easing.bezier(0, 0, 0.58, 1) : Easing.inOut(Easing.quad),
      useNativeDriver: hasNativeDriver,
    });
    // Not the animation's own delay: that would freeze an entrance which is still under way.
    const timer = setTimeout(() => {
      fade.start();
      if (isEntering) setHasBegun(true);
    }, delay);
    return () => clearTimeout(timer);
  }, [opacity, isEntering, delay, duration]);
  useEffect(() => () => opacity.stopAnimation(), [opacity]);

  return (
    <Animated.View style={[hasBegun ? styles.wrapper : styles.unseen, style, { opacity }]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  wrapper: { pointerEvents: 'box-none' },
  unseen: { pointerEvents: 'none' },
});
