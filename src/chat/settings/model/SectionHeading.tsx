import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** A title, and at its right the link to its guide. */
export const SectionHeading = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </View>
);

export function DetailsLink({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <Pressable role="button" hitSlop={10} onPress={onPress} style={styles.link}>
      <Text style={styles.linkText}>{t('View details')}</Text>
      <Icon icon={ChevronRight} size={s(16)} color={colors.textSecondary} />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  title: { ...textStyles.heading, flex: 1 },
  link: { flexDirection: 'row', alignItems: 'center', minHeight: 24 },
  linkText: { fontSize: 12, color: colors.textSecondary },
});
