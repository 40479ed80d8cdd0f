import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

const styles = ScaledSheet.create({
  section: { gap: 10, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16 },
  title: textStyles.title,
});
