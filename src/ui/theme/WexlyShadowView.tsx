import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Blur } from '#/platform/drawing/Blur';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Laid over the outline: callers give it the card's corner radius. */
  shadowStyle?: StyleProp<ViewStyle>;
  /** Blurs what lies behind the view. */
  blur?: boolean;
  /** Strength of that blur, up to 100. */
  intensity?: number;
}

/** A container with a thin light outline and a soft glow around it. */
export function WexlyShadowView({ children, style, shadowStyle, blur = false, intensity = 30 }: Props) {
  return (
    <View style={style}>
      {blur && <Blur intensity={intensity} style={[styles.clipped, shadowStyle]} />}
      <View style={[styles.fill, styles.outline, shadowStyle]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0 },
  clipped: { overflow: 'hidden' },
  outline: {
    borderWidth: 0.5,
    borderColor: 'rgba(255,255,255,0.4)',
    boxShadow: '0 0 2px rgba(255, 255, 255, 0.7)',
    pointerEvents: 'none',
  },
});
