import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import List from 'lucide-react-native/icons/list';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import type { ProfileStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { WholeWords } from '#/platform/drawing/WholeWords';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { BackButton } from '#/ui/controls/BackButton';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { CoinIcon } from '#/ui/icons/CoinIcon';
import { Icon } from '#/ui/icons/Icon';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { CoinStatement } from '#/wallet/history/CoinStatement';
import { look, walletColors } from '#/wallet/look';
import { useFreshWallet } from '#/wallet/useFreshWallet';
import { ExchangeForm } from './ExchangeForm';
import { COINS_PER_CENT, formatCents } from './money';

/** A creator's coins, and the two things that they can become. */
export function CoinsExchangePage() {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ProfileStackParamList>>();
  const { coinAmount } = useFreshWallet();
  const coins = Math.trunc(coinAmount);
  const [isStatementOpen, setStatementOpen] = useState(false);

  function openWithdrawal(referenceCode: string) {
    navigation.navigate('WithdrawStatus', { referenceCode });
    setStatementOpen(false);
  }

  return (
    <AppBackground>
      <View style={styles.header}>
        <BackButton />
        <View style={look.grow} />
        <WexlyButton
          type="secondary"
          icon={<Icon icon={Lightbulb} size={s(15)} color={walletColors.coins} />}
          text={t('Conversion Details')}
          onPress={() => navigation.navigate('WithdrawExplain')}
          style={styles.details}
          textStyle={styles.detailsText}
        />
        <IconButton icon={List} label={t('Coin Statement')} onPress={() => setStatementOpen(true)} />
      </View>
      <KeyboardAwareScrollView bottomOffset={100} contentContainerStyle={look.page}>
        <LinearGradient
          colors={['#F2B64A47', '#9C484440']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 1 }}
          style={styles.card}
        >
          <Text style={look.paragraph}>{t('Withdraw Balance')}</Text>
          <Text style={styles.dollars}>{formatCents(coins / COINS_PER_CENT)}</Text>
          <View style={look.row}>
            <CoinIcon size={s(22)} />
            <WholeWords numberOfLines={1} style={styles.coins}>
              {coins.toLocaleString()}
            </WholeWords>
            <WexlyButton
              text={t('Withdraw')}
              onPress={() => navigation.navigate('WithdrawPage')}
              style={styles.withdraw}
              textStyle={look.title}
            />
          </View>
        </LinearGradient>
        <ExchangeForm balance={coinAmount} />
      </KeyboardAwareScrollView>
      <CoinStatement
        open={isStatementOpen}
        onClose={() => setStatementOpen(false)}
        onOpenWithdrawal={openWithdrawal}
      />
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    height: 50,
    paddingLeft: 5,
    paddingRight: 10,
  },
  details: { height: 30, gap: 4, backgroundColor: colors.surfaceHigh },
  detailsText: textStyles.small,
  card: { gap: 6, padding: 18, borderRadius: 16 },
  dollars: { color: colors.text, fontSize: 36, fontWeight: '700' },
  coins: { ...textStyles.heading, flex: 1, color: walletColors.coins },
  withdraw: { height: 36, paddingHorizontal: 20 },
});
