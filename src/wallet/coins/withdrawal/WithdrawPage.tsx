import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, ScrollView, Text, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import type { ProfileStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import { COINS_PER_CENT, formatDollars } from '#/wallet/coins/money';
import { TIPALTI_USER_DETAIL_KEY, tipaltiUserDetail, tipaltiWithdraw } from '#/wallet/coins/payoutApi';
import { spendCoins } from '#/wallet/coins/spendCoins';
import { look } from '#/wallet/look';
import { CoinLogTransactionType } from '#/wallet/types';
import { useAskedOnFocus } from '#/wallet/useAskedOnFocus';
import { useFreshWallet } from '#/wallet/useFreshWallet';
import { AccountCard } from './AccountCard';
import { getPaymentMethodType } from './payoutAccount';
import { Divider, SumRow } from './pieces';
import {
  formatAmountInputValue,
  formatEditableAmount,
  getServiceFeeDescription,
  sanitizeAmountInput,
  weighAmount,
} from './withdrawAmount';

/** Turns coins into a payout in dollars. */
export function WithdrawPage() {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ProfileStackParamList>>();
  const { keyboardHeight } = useKeyboard();
  const { bottom } = useSafeAreaInsets();
  const { data: account, error, mutate } = useAskedOnFocus(TIPALTI_USER_DETAIL_KEY, tipaltiUserDetail);
  const balance = Math.trunc(useFreshWallet().coinAmount);
  const [text, setText] = useState('');
  const [isSubmitting, start] = useOneAtATime();

  const method = getPaymentMethodType(account);
  const amount = weighAmount(text, balance, method);
  const objections = [
    amount.isBelowMinimum && t('Amount below $100 minimum withdrawal.'),
    amount.isAboveMaximum && t('Amount exceeds $1000 maximum withdrawal.'),
    amount.isOverBalance && t('The amount exceeds your available balance.'),
  ].filter(Boolean);

  function finish({ commission_id, isEarlier }: Awaited<ReturnType<typeof spendCoins>>) {
    setText('');
    if (!isEarlier) showToast({ type: 'success', text2: t('Withdrawal request submitted') });
    if (!navigation.isFocused()) return;
    if (commission_id)
      navigation.replace('WithdrawStatus', { referenceCode: commission_id, showDoneButton: true });
    else navigation.goBack();
  }

  function fail(failure: unknown) {
    logFailure('Failed to submit withdrawal:', failure);
    showToast({ type: 'error', text2: t('Please try again later') });
  }

  const submit = () =>
    spendCoins(CoinLogTransactionType.Withdrawal, amount.coins, () =>
      tipaltiWithdraw({ coin_amount: amount.coins }),
    ).then(finish, fail);

  return (
    <AppBackground style={{ paddingBottom: Math.max(keyboardHeight, bottom) }}>
      <WexlyHeader title={t('Withdrawal Details')} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={look.page}>
        <Text style={look.title}>{t('Account Information')}</Text>
        <AccountCard account={account} isLoading={!account && !error} reload={() => mutate()} />
        <Text style={look.title}>{t('Withdrawal Amount')} :</Text>
        <View style={[look.card, styles.card]}>
          <View style={look.row}>
            <Text style={styles.digits}>$</Text>
            <TextInput
              value={formatEditableAmount(text)}
              onChangeText={(typed) => setText(sanitizeAmountInput(typed))}
              inputMode="decimal"
              readOnly={isSubmitting}
              aria-label={t('Withdrawal Amount')}
              style={[styles.digits, styles.field]}
            />
            <Pressable
              role="button"
              hitSlop={12}
              disabled={isSubmitting}
              onPress={() => setText(formatAmountInputValue(balance))}
            >
              <Text style={[look.title, styles.all]}>{t('All')}</Text>
            </Pressable>
          </View>
          <Divider />
          {objections.length > 0 && (
            <Text role="alert" style={[look.note, styles.objection]}>
              * {objections.join(' ')}
            </Text>
          )}
          <Text style={look.note}>
            {t('Available Balance')}: {formatDollars(balance / COINS_PER_CENT / 100)}
          </Text>
        </View>
        {/* The fee goes by the method of payment. */}
        {amount.isInRange && !!method && (
          <View style={[look.card, styles.card]}>
            <SumRow label={t('Net withdrawal amount')} sum={formatDollars(amount.net)} />
            <SumRow
              label={`${t('Service fee')} ${getServiceFeeDescription(method)}`.trim()}
              sum={formatDollars(amount.fee)}
            />
          </View>
        )}
      </ScrollView>
      {amount.isInRange && account?.is_payable && (
        <WexlyButton
          text={t('Withdraw Now')}
          loading={isSubmitting}
          onPress={() => start(submit)}
          style={styles.submit}
          textStyle={look.buttonText}
        />
      )}
    </AppBackground>
  );
}

const styles = ScaledSheet.create({
  card: { gap: 10 },
  digits: { color: colors.text, fontSize: 30, fontWeight: '700' },
  field: { flex: 1, minWidth: 0, padding: 0 },
  all: { color: colors.accentLight },
  objection: { color: colors.errorText },
  submit: { margin: 16, height: 48 },
});
