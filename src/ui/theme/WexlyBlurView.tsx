import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from './colors';

interface Props {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Changes nothing: many of these stand on one screen, and a plain dark fill costs next to nothing. */
  intensity?: number;
}

/** A near-black pane that fills its parent. */
export function WexlyBlurView({ children, style }: Props) {
  return <View style={[styles.pane, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  pane: { position: 'absolute', inset: 0, overflow: 'hidden', backgroundColor: colors.scrimDense },
});
