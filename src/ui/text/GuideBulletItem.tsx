import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '#/ui/theme/colors';

interface Props {
  children?: ReactNode;
  bullet?: string;
  style?: StyleProp<ViewStyle>;
  bulletStyle?: StyleProp<TextStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A line of the pages that explain something. */
export function GuideBulletItem({ children, bullet = '✦', style, bulletStyle, contentStyle }: Props) {
  return (
    <View style={[styles.row, style]}>
      <Text style={[styles.bullet, bulletStyle]}>{bullet}</Text>
      <View style={[styles.content, contentStyle]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', width: '100%' },
  bullet: {
    width: 12,
    marginRight: 10,
    fontSize: 9,
    lineHeight: 22,
    textAlign: 'center',
    color: colors.text,
  },
  content: { flex: 1, minWidth: 0 },
});
