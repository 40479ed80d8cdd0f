import IdCard from 'lucide-react-native/icons/id-card';
import { StyleSheet, Text, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

const texts = {
  deleted: i18nKey('The user has deactivated their account and is no longer available.'),
  roleCard: i18nKey('No Role Cards Yet'),
  story: i18nKey('No Character'),
  memory: i18nKey('No Memory'),
  favorite: i18nKey('No Favorite'),
  like: i18nKey('No Like'),
  video: i18nKey('No Video'),
};

export type EmptyType = keyof typeof texts;

/** What a tab of a profile shows when it has nothing to list. */
export function CharacterGridEmpty({ type }: { type: EmptyType }) {
  const { t } = useTranslation();
  return (
    <View style={styles.area}>
      {type === 'roleCard' && (
        <View style={styles.card}>
          <Icon icon={IdCard} size={48} color={colors.textDisabled} />
        </View>
      )}
      <Text style={styles.text}>{t(texts[type])}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: 300, paddingHorizontal: 60, alignItems: 'center', justifyContent: 'center', gap: 34 },
  card: {
    width: 159,
    height: 92,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.outline,
    backgroundColor: colors.surface,
  },
  text: { fontSize: 13, lineHeight: 24, textAlign: 'center', color: colors.textMuted },
});
