import { useNavigation } from '@react-navigation/native';
import BookHeart from 'lucide-react-native/icons/book-heart';
import Heart from 'lucide-react-native/icons/heart';
import IdCard from 'lucide-react-native/icons/id-card';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Plus from 'lucide-react-native/icons/plus';
import Star from 'lucide-react-native/icons/star';
import { Pressable, StyleSheet, View } from 'react-native';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

const TABS = [
  { id: 'story', label: i18nKey('Characters'), icon: LayoutGrid },
  { id: 'memory', label: i18nKey('Memories'), icon: BookHeart },
  { id: 'roleCard', label: i18nKey('Role Cards'), icon: IdCard },
  { id: 'favorite', label: i18nKey('Favorites'), icon: Star },
  { id: 'like', label: i18nKey('Likes'), icon: Heart },
] as const;

export type ProfileTab = (typeof TABS)[number]['id'];

export function ProfileTabs({
  selected,
  onSelect,
}: {
  selected: ProfileTab;
  onSelect: (tab: ProfileTab) => void;
}) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    // In a browser the head of a list is no flex box, and a button straight in it would shrink.
    <View>
      <View role="tablist" style={styles.row}>
        {TABS.map(({ id, label, icon }) => (
          <Pressable
            key={id}
            role="tab"
            aria-label={t(label)}
            aria-selected={id === selected}
            onPress={() => onSelect(id)}
            style={styles.tab}
          >
            <Icon icon={icon} color={id === selected ? colors.text : colors.textFaint} />
            {id === selected && <View style={styles.mark} />}
          </Pressable>
        ))}
      </View>
      {selected === 'roleCard' && (
        <WexlyButton
          text={t('Add New')}
          icon={<Icon icon={Plus} size={16} />}
          onPress={() => navigation.navigate('ProfileStack', { screen: 'EditRoleCard', params: {} })}
          style={styles.add}
          textStyle={styles.addText}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { flex: 1, height: 45, alignItems: 'center', justifyContent: 'center' },
  mark: {
    position: 'absolute',
    bottom: 2,
    width: 24,
    height: 2,
    borderRadius: 1,
    backgroundColor: colors.text,
  },
  add: { height: 32, gap: 4, marginHorizontal: 12, marginVertical: 8, backgroundColor: colors.surfaceHigh },
  addText: { fontSize: 13, color: colors.text },
});
