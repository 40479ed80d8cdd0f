import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface BlurProps {
  /** Up to 100. */
  intensity: number;
  /** What lies behind is meant to be seen, and is no text that would mix with that in front. */
  seeThrough?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Dark frosted glass that fills its parent. Android blurs only a view that is named beforehand, and none in
 * another window: here a dense fill keeps what lies behind from being read.
 */
export function Blur({ intensity, seeThrough = false, style }: BlurProps) {
  const backgroundColor = seeThrough ? `rgba(25, 25, 25, ${intensity * 0.007})` : 'rgba(42, 30, 36, 0.97)';
  return (
    <View style={[StyleSheet.absoluteFill, styles.clipped, style]}>
      <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />
    </View>
  );
}

const styles = StyleSheet.create({ clipped: { overflow: 'hidden' } });
