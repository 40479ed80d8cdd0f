import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { colors } from '#/ui/theme/colors';
import { LightBand } from './LightBand';

interface Props {
  visible: boolean;
  style?: StyleProp<ViewStyle>;
  /** Not used: the card that it covers clips its corners. */
  borderRadius?: number;
}

const tilt = { rotate: '29.1252deg' };

const sweep: CSSAnimationProperties = {
  animationName: {
    from: { transform: [tilt, { translateX: -240 }] },
    to: { transform: [tilt, { translateX: 240 }] },
  },
  animationDuration: 1800,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

/** Covers a card while its picture loads: a tilted band of light crosses a dark surface. */
export function ImageSkeleton({ visible, style }: Props) {
  if (!visible) return null;
  return (
    <View style={[styles.surface, style]}>
      <Animated.View style={[styles.track, sweep]}>
        <LightBand opacity={0.12} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  surface: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    backgroundColor: colors.panel,
    pointerEvents: 'none',
  },
  track: { position: 'absolute', top: -64, left: 0, width: 240, height: 520, opacity: 0.7 },
});
