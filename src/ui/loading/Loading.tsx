import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';

interface Props {
  /** The ring's diameter, in points. */
  size?: number;
  color?: string;
}

const DOTS = [0, 1, 2, 3, 4, 5, 6, 7];

const turning: CSSAnimationProperties = {
  animationName: {
    from: { transform: [{ rotate: '0deg' }] },
    to: { transform: [{ rotate: '360deg' }] },
  },
  animationDuration: 800,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

/** The spinner that stands for every busy state. It turns without JavaScript, so a busy screen can't stop it. */
export function Loading({ size = 20, color = 'rgba(255,255,255,0.7)' }: Props) {
  const dot = { width: size / 8, height: size / 8, borderRadius: size / 16, backgroundColor: color };
  return (
    <Animated.View role="progressbar" style={[{ width: size, height: size }, turning]} testID="loading">
      {DOTS.map((i) => (
        <View key={i} style={[styles.arm, { transform: [{ rotate: `${i * 45}deg` }] }]}>
          <View style={[dot, { opacity: 0.2 + (i / 7) * 0.8 }]} />
        </View>
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  arm: { position: 'absolute', inset: 0, alignItems: 'center' },
});
