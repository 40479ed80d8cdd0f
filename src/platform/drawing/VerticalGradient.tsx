import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { Untouched } from '#/platform/touch/Untouched';

export interface VerticalGradientProps {
  colors: readonly [string, string, ...string[]];
  /** Where each colour stands, from 0 at the top to 1. */
  locations: readonly [number, number, ...number[]];
}

/** Fills its parent with colours that change from top to bottom. */
export const VerticalGradient = (gradient: VerticalGradientProps) => (
  <Untouched style={StyleSheet.absoluteFill}>
    <LinearGradient {...gradient} style={StyleSheet.absoluteFill} />
  </Untouched>
);
