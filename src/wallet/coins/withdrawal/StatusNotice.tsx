import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { Text, View } from 'react-native';
import { serverKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import type { Withdrawal } from '#/wallet/coins/payoutApi';
import { normalizeWithdrawStatus } from '#/wallet/coins/withdrawStatus';
import { look, walletColors } from '#/wallet/look';

function formatWithdrawalDate(time: number | undefined, language: string): string {
  if (!time || !Number.isFinite(time) || time < 0) return '';
  const date = new Date(time < 1e12 ? time * 1000 : time);
  return date.toLocaleDateString(language, { year: 'numeric', month: 'short', day: 'numeric' });
}

/** A status that we don't know is under review: only the service may say that coins are back. */
export function StatusNotice({
  withdrawal: { status, created_at, error_message },
}: {
  withdrawal: Withdrawal;
}) {
  const { t, language } = useTranslation();

  function notice() {
    const state = normalizeWithdrawStatus(status);
    if (state === 'approved') {
      const date = formatWithdrawalDate(created_at, language);
      return {
        sign: <Icon icon={CircleCheck} size={s(20)} color={walletColors.good} />,
        title: t('Withdrawal Approved'),
        lines: [
          t('It may take 2–3 business days for the funds to arrive due to bank processing times.'),
          date && `${t('Withdrawal Date')} ${date}`,
        ],
      };
    }
    if (state === 'rejected') {
      const reason = error_message ? t(serverKey(error_message)) : t('Withdrawal failed');
      return {
        sign: <Icon icon={CircleX} size={s(20)} color={colors.errorText} />,
        title: t('Withdrawal Failed'),
        lines: [
          t('Your withdrawal was rejected for:'),
          reason,
          t('Coins have been returned to your balance.'),
        ],
      };
    }
    return {
      title: t('Withdrawal under review'),
      lines: [t('Your withdrawal request is being reviewed. This usually takes 10 business days.')],
    };
  }

  const { sign, title, lines } = notice();
  return (
    <>
      {!sign && <Text style={styles.bell}>🔔</Text>}
      <View style={[look.dashedCard, styles.card]}>
        <View style={look.row}>
          {sign}
          <Text role="heading" style={look.buttonText}>
            {title}
          </Text>
        </View>
        <Text style={[look.paragraph, styles.centred]}>{lines.filter(Boolean).join('\n')}</Text>
      </View>
    </>
  );
}

const styles = ScaledSheet.create({
  bell: { fontSize: 36, textAlign: 'center' },
  card: { alignItems: 'center', gap: 8 },
  centred: { textAlign: 'center' },
});
