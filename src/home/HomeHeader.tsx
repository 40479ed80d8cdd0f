import { useNavigation } from '@react-navigation/native';
import Search from 'lucide-react-native/icons/search';
import { Pressable, Text, View } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { GenderFilter } from './GenderFilter';

interface Props {
  /** The feed's switch for the entries of the last run. */
  setShowForYouCache: (show: false) => void;
}

/** Above the feed: the way to the search, and whom the feed shows. */
export function HomeHeader({ setShowForYouCache }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const openSearch = () => {
    navigation.navigate('SearchStack');
    sendEvent('search_click_search_box', { platform: 'app' });
  };

  return (
    <View style={styles.row}>
      <Pressable role="button" aria-label={t('Search')} onPress={openSearch} style={styles.search}>
        <View style={styles.searchIcon}>
          <Icon icon={Search} size={s(16)} color={colors.textMuted} />
        </View>
        <Text style={styles.searchText}>{t('Search')}</Text>
      </Pressable>
      <GenderFilter onChoose={() => setShowForYouCache(false)} />
    </View>
  );
}

const styles = ScaledSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 50,
    paddingLeft: 12,
    paddingRight: 5,
  },
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 32,
    borderRadius: 20,
    backgroundColor: colors.surfaceRaised,
  },
  searchIcon: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  searchText: { color: colors.textMuted, fontSize: 13 },
});
