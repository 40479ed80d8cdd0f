import MaskedView from '@react-native-masked-view/masked-view';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

export interface GradientMaskProps {
  /** Only their opacity matters: what lies under a clear colour is hidden. */
  colors: readonly [string, string, ...string[]];
  locations?: readonly [number, number, ...number[]];
  /** In the unit square; from top to bottom without them. */
  start?: { x: number; y: number };
  end?: { x: number; y: number };
  children: ReactNode;
}

/** Fills its parent and shows its children through a gradient. */
export function GradientMask({ children, ...gradient }: GradientMaskProps) {
  return (
    <MaskedView
      style={StyleSheet.absoluteFill}
      maskElement={<LinearGradient {...gradient} style={StyleSheet.absoluteFill} />}
    >
      {children}
    </MaskedView>
  );
}
