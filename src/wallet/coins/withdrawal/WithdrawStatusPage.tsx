import Banknote from 'lucide-react-native/icons/banknote';
import { Pressable, ScrollView, Text, View } from 'react-native';
import useSWR from 'swr';
import { useTranslation } from '#/i18n/useTranslation';
import type { ProfileStackParamList, StackScreenProps } from '#/navigation/routeTypes';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { Icon } from '#/ui/icons/Icon';
import { EmptyState } from '#/ui/loading/EmptyState';
import { Loading } from '#/ui/loading/Loading';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { COINS_PER_CENT, formatCents } from '#/wallet/coins/money';
import { getWithdrawDetail, getWithdrawDetailKey, type Withdrawal } from '#/wallet/coins/payoutApi';
import { look, walletColors } from '#/wallet/look';
import { getPaymentAccountDisplayFromInfo } from './payoutAccount';
import { DashedLine, Divider, MethodSign, SumRow } from './pieces';
import { StatusNotice } from './StatusNotice';

/** How one withdrawal stands. */
export function WithdrawStatusPage({
  navigation,
  route,
}: StackScreenProps<ProfileStackParamList, 'WithdrawStatus'>) {
  const { t } = useTranslation();
  const { referenceCode, showDoneButton } = route.params;
  const { data, error, isLoading, mutate } = useSWR(
    referenceCode ? [getWithdrawDetailKey, referenceCode] : null,
    () => getWithdrawDetail({ reference_code: referenceCode }),
    { dedupingInterval: 0 },
  );

  function content() {
    if (isLoading) {
      return (
        <View style={[look.card, styles.waiting]}>
          <Loading />
          <Text style={look.paragraph}>{t('Loading...')}</Text>
        </View>
      );
    }
    if (data?.commission && !error)
      return <Details withdrawal={data.commission} referenceCode={referenceCode} />;
    return (
      <EmptyState
        hasFailed
        picture={<Text style={look.title}>{t('Unknown Failed')}</Text>}
        text={t('Please try again later')}
        actionText={t('Retry')}
        onAction={() => mutate()}
        style={[look.card, styles.waiting]}
      />
    );
  }

  return (
    <AppBackground>
      {showDoneButton === true ? (
        <View style={styles.header}>
          <Text role="heading" style={styles.title}>
            {t('Withdrawal Status')}
          </Text>
          <Pressable role="button" hitSlop={12} onPress={() => navigation.goBack()} style={styles.done}>
            <Text style={look.title}>{t('Done')}</Text>
          </Pressable>
        </View>
      ) : (
        <WexlyHeader title={t('Withdrawal Status')} />
      )}
      <ScrollView contentContainerStyle={look.page}>{content()}</ScrollView>
    </AppBackground>
  );
}

/** An amount that the service has left out is unknown, not nothing. */
const sumOf = (cents = Number.NaN) => (Number.isFinite(cents) ? formatCents(cents) : '–');

function Details({ withdrawal, referenceCode }: { withdrawal: Withdrawal; referenceCode: string }) {
  const { t } = useTranslation();
  const coins = withdrawal.coin_amount;
  return (
    <>
      <StatusNotice withdrawal={withdrawal} />
      <Text style={look.title}>{t('Transfer to:')}</Text>
      <View style={[look.card, styles.card]}>
        <View style={look.row}>
          <MethodSign method={withdrawal.payment_method ?? ''} />
          <Text numberOfLines={2} style={[look.title, look.grow]}>
            {getPaymentAccountDisplayFromInfo(withdrawal.payment_method_info)}
          </Text>
        </View>
        <Divider />
        <Text numberOfLines={1} selectable style={look.note}>
          {t('Order ID:')}
          {withdrawal.commission_id || referenceCode}
        </Text>
      </View>
      <View style={[look.card, styles.card]}>
        <View style={look.row}>
          <Icon icon={Banknote} size={s(20)} color={walletColors.coins} />
          <Text style={look.paragraph}>{t('Withdrawal Amount')}</Text>
        </View>
        <Text style={styles.sum}>{sumOf(coins && Math.round(coins / COINS_PER_CENT))}</Text>
        <DashedLine />
        <SumRow label={t('Net withdrawal amount')} sum={sumOf(withdrawal.net_amount)} />
        <SumRow label={t('Service fee')} sum={sumOf(withdrawal.fee_amount)} />
      </View>
    </>
  );
}

const styles = ScaledSheet.create({
  header: { height: 50, justifyContent: 'center' },
  title: { ...textStyles.large, textAlign: 'center' },
  done: { position: 'absolute', right: 16 },
  waiting: { alignItems: 'center', gap: 14, paddingVertical: 40 },
  card: { gap: 12 },
  sum: { color: colors.text, fontSize: 34, fontWeight: '700' },
});
