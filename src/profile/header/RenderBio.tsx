import PenLine from 'lucide-react-native/icons/pen-line';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { IconButton } from '#/ui/controls/IconButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';

/** The first line of the user's own bio, and the way to change it. */
export function RenderBio({ bio, onEdit }: { bio: string; onEdit: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.text}>
        {bio || t('No bio yet. Add one now.')}
      </Text>
      <IconButton
        icon={PenLine}
        label={t('Edit bio')}
        size={s(24)}
        color={colors.textSoft}
        onPress={onEdit}
      />
    </View>
  );
}

const styles = ScaledSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 10 },
  text: { ...textStyles.small, flex: 1, color: colors.textSecondary },
});
