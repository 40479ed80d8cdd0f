import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

interface Props {
  /** One for all, or one for each of the three colours. */
  opacity?: number | [number, number, number];
  style?: StyleProp<ViewStyle>;
}

const COLORS = ['48, 50, 41', '61, 44, 41', '67, 46, 60'];

/** The ground of dialogs, drawers and sheets, from the top left to the bottom right of its parent. */
export function WarmGradient({ opacity = 1, style }: Props) {
  const [first, second, third] = COLORS.map(
    (color, i) => `rgba(${color}, ${typeof opacity === 'number' ? opacity : opacity[i]})`,
  ) as [string, string, string];
  return (
    <LinearGradient
      colors={[first, second, third]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[StyleSheet.absoluteFill, style]}
    />
  );
}
