import { Children, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

interface Props {
  left?: ReactNode[];
  right?: ReactNode[];
  /** Stays in the middle of the bar, however wide the sides are. */
  center?: ReactNode;
  height?: number;
  paddingHorizontal?: number;
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function WexlyHeaderLayout({
  left,
  right,
  center,
  height = s(54),
  paddingHorizontal = s(10),
  backgroundColor = 'transparent',
  style,
}: Props) {
  return (
    <View style={[styles.bar, { height, paddingHorizontal, backgroundColor }, style]}>
      <View style={styles.center}>{center}</View>
      <View style={[styles.side, styles.left]}>{Children.toArray(left)}</View>
      <View style={styles.side}>{Children.toArray(right)}</View>
    </View>
  );
}

const styles = ScaledSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  center: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  side: { flexDirection: 'row', alignItems: 'center', gap: 12, pointerEvents: 'box-none' },
  left: { flex: 1 },
});
