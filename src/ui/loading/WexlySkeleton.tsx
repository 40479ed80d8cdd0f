import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { LightBand } from './LightBand';

interface Props {
  /** The size and corner radius of the line that it stands for. */
  style?: StyleProp<ViewStyle>;
  /** Of one sweep, in ms. */
  duration?: number;
}

/** Stands for a line of text or a control that's loading: a band of light crosses a faint bar. */
export function WexlySkeleton({ style, duration = 1200 }: Props) {
  const [width, setWidth] = useState(0);
  const band = Math.max(width * 0.35, 44);
  const sweep: CSSAnimationProperties = {
    animationName: {
      from: { transform: [{ translateX: -band }] },
      to: { transform: [{ translateX: width + band }] },
    },
    animationDuration: duration,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  };
  return (
    <View style={[styles.bar, style]} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      {width > 0 && (
        <Animated.View style={[styles.band, { width: band }, sweep]}>
          <LightBand opacity={0.24} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 12, borderRadius: 6, overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.12)' },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0 },
});
