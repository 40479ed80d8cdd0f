import { useNavigation, useRoute } from '@react-navigation/native';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

/** Stands in for a page that the app does not have yet. It comes with the first screen, so it is drawn with little. */
function PlaceholderScreen() {
  const { t } = useTranslation();
  const { name } = useRoute();
  const isTab = useNavigation().getParent('tabs') !== undefined;
  return (
    <AppBackground>
      {!isTab && <WexlyHeader />}
      <View style={styles.middle}>
        <View style={styles.sign}>
          <Icon icon={Sparkles} color="#E9B8A6" size={s(32)} />
        </View>
        <Text role="heading" style={styles.name}>
          {name.replace(/(?<=[a-z])(?=[A-Z])/g, ' ')}
        </Text>
        <Text style={styles.note}>{t('This page is on its way.')}</Text>
      </View>
    </AppBackground>
  );
}

export const placeholder = () => PlaceholderScreen;

const styles = ScaledSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, padding: 32 },
  sign: {
    width: 88,
    height: 88,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceRaised,
  },
  note: { color: colors.textMuted, fontSize: 14, textAlign: 'center' },
  name: { color: colors.text, fontSize: 22, fontWeight: '600', textAlign: 'center' },
});
