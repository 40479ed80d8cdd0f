import { LinearGradient } from 'expo-linear-gradient';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { GemIcon } from '#/ui/icons/GemIcon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { look } from '#/wallet/look';
import { GemPile } from '#/wallet/pictures';
import { useFreshWallet } from '#/wallet/useFreshWallet';

/** The user's gems: at the head of their page, or as the card of a tab. */
export function BalanceDetail({ form }: { form: 'route' | 'tab' }) {
  const { t } = useTranslation();
  const gems = useFreshWallet().gemAmount;

  if (form === 'route') {
    return (
      <View style={styles.head}>
        <GemPile size={s(120)} />
        <Text style={styles.label}>
          {t('My Balance:')} <Text style={styles.gems}>{gems}</Text>
        </Text>
      </View>
    );
  }
  return (
    <LinearGradient
      colors={[colors.accent, '#5A3048']}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.card}
    >
      <View style={styles.cardTexts}>
        <View style={look.row}>
          <GemIcon size={s(18)} />
          <Text style={styles.label}>{t('My Balance:')}</Text>
        </View>
        <Text style={styles.gems}>{gems}</Text>
      </View>
      <GemPile size={s(96)} />
    </LinearGradient>
  );
}

const styles = ScaledSheet.create({
  head: { alignItems: 'center', paddingBottom: 18 },
  label: { color: colors.textSecondary, fontSize: 16 },
  gems: { color: colors.text, fontSize: 28, fontWeight: '700' },
  card: { flexDirection: 'row', margin: 16, padding: 16, borderRadius: 16 },
  cardTexts: { flex: 1, justifyContent: 'space-between' },
});
