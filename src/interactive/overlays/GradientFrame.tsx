import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';
import { STRIP_HEIGHT, STRIP_WIDTH } from './look';

/** The soft dark strip behind a line. It grows with a text that wraps more than once. */
export function GradientFrame({ children }: { children: ReactNode }) {
  return (
    <LinearGradient
      colors={['transparent', colors.scrim, colors.scrim, 'transparent']}
      locations={[0, 0.2356, 0.75, 1]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.strip}
    >
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  strip: {
    width: STRIP_WIDTH,
    minHeight: STRIP_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: s(16),
    paddingVertical: s(4),
  },
});
