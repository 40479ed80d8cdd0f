import type { TextStyle } from 'react-native';
import { colors } from './colors';

/** Kinds of text, in points of the design: spread one into a `ScaledSheet`. */
export const textStyles = {
  title: { color: colors.text, fontSize: 18, fontWeight: '600' },
  heading: { color: colors.text, fontSize: 16, fontWeight: '600' },
  large: { color: colors.text, fontSize: 16 },
  label: { color: colors.text, fontSize: 15 },
  body: { color: colors.text, fontSize: 14 },
  secondary: { color: colors.textSecondary, fontSize: 14 },
  small: { color: colors.text, fontSize: 13 },
  caption: { color: colors.textMuted, fontSize: 12 },
} as const satisfies Record<string, TextStyle>;
