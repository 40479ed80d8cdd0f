import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props {
  heading: ReactNode;
  /** What the left and the right end of the slider mean. */
  ends: [string | number, string | number];
  /** The slider. */
  children: ReactNode;
}

export const SliderPanel = ({ heading, ends, children }: Props) => (
  <View style={styles.panel}>
    <View style={styles.heading}>{heading}</View>
    <View style={styles.slider}>{children}</View>
    <View style={styles.ends}>
      <Text style={styles.end}>{ends[0]}</Text>
      <Text style={styles.end}>{ends[1]}</Text>
    </View>
  </View>
);

const styles = ScaledSheet.create({
  panel: { paddingHorizontal: 10, paddingVertical: 14, borderRadius: 8, backgroundColor: colors.surface },
  heading: { flexDirection: 'row', alignItems: 'center' },
  slider: { marginTop: 20, marginBottom: 6, marginHorizontal: 10 },
  ends: { flexDirection: 'row', justifyContent: 'space-between' },
  end: { fontSize: 12, color: colors.textSecondary },
});
