import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  title: string;
  link?: string;
  onLink?: () => void;
  children?: ReactNode;
}

/** A section of the profile under its title. */
export function Panel({ title, link, onLink, children }: Props) {
  return (
    <View role="region" aria-label={title} style={[panelStyles.panel, styles.section]}>
      <View style={styles.header}>
        <Text role="heading" android_hyphenationFrequency="normal" style={styles.title}>
          {title}
        </Text>
        {!!link && (
          <Pressable role="link" hitSlop={10} onPress={onLink} style={styles.header}>
            <Text style={panelStyles.note}>{link}</Text>
            <Icon icon={ChevronRight} size={s(16)} color={colors.textSecondary} />
          </Pressable>
        )}
      </View>
      {children}
    </View>
  );
}

export const panelStyles = ScaledSheet.create({
  panel: { padding: 12, borderRadius: 12, backgroundColor: colors.shadeMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  note: { fontSize: 12, color: colors.textSecondary },
});

const styles = ScaledSheet.create({
  section: { gap: 12 },
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { ...textStyles.label, flex: 1, fontWeight: '600' },
});
