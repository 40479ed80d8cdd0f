import { Text } from 'react-native';
import { i18n } from '#/i18n/i18n';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { CoinIcon } from '#/ui/icons/CoinIcon';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';
import { normalizeWithdrawStatus } from '#/wallet/coins/withdrawStatus';
import { look, walletColors } from '#/wallet/look';
import { type CoinLog, CoinLogTransactionType as Kind } from '#/wallet/types';
import { getCoinLogs } from '#/wallet/walletApi';
import { Amount, HISTORY_PAGE_SIZE, type HistoryRow, HistorySheet } from './HistorySheet';

const names: Partial<Record<Kind, TextKey>> = {
  [Kind.CreatorIncome]: i18nKey('Creator Income'),
  [Kind.GemsExchange]: i18nKey('Gems Exchange'),
  [Kind.Withdrawal]: i18nKey('Withdraw'),
};

const badges = {
  approved: { text: i18nKey('Approved'), color: walletColors.good },
  rejected: { text: i18nKey('Rejected'), color: colors.errorText },
  pending: { text: i18nKey('Pending'), color: walletColors.waiting },
};

interface Props {
  open: boolean;
  onClose: () => void;
  onOpenWithdrawal: (referenceCode: string) => void;
}

export function CoinStatement({ open, onClose, onOpenWithdrawal }: Props) {
  const { t } = useTranslation();

  function toRow(log: CoinLog, place: string): HistoryRow {
    const { transaction_type: kind, reference_id, reference_code, description } = log;
    const name = i18n.t(names[kind] ?? i18nKey('Unknown'));
    return {
      key: `coin-log-${Number(reference_id) > 0 ? reference_id : place}`,
      title: kind === Kind.Withdrawal && description ? `${name} ${description}` : name,
      time: log.event_at,
      amounts: <Change log={log} />,
      onPress:
        kind !== Kind.CreatorIncome && reference_code ? () => onOpenWithdrawal(reference_code) : undefined,
    };
  }

  async function loadPage(index: number) {
    const { coin_logs, total_pages } = await getCoinLogs(index + 1, HISTORY_PAGE_SIZE);
    const shown = coin_logs.filter((log) => log.transaction_type !== Kind.Refund);
    return {
      rows: shown.map((log, place) => toRow(log, `${index}-${place}`)),
      hasMore: index + 1 < total_pages,
    };
  }

  return (
    <HistorySheet
      open={open}
      onClose={onClose}
      title={t('Coin Statement')}
      emptyText={t('No coin records yet')}
      loadPage={loadPage}
      onFailure={(error) => logFailure('Failed to fetch coin logs:', error)}
    />
  );
}

function Change({ log: { amount, withdraw_status } }: { log: CoinLog }) {
  const { t } = useTranslation();
  const state = normalizeWithdrawStatus(withdraw_status);
  return (
    <>
      <Amount
        text={(amount > 0 ? '+' : '-') + Math.trunc(Math.abs(amount)).toLocaleString()}
        color={amount > 0 ? walletColors.good : colors.text}
        icon={<CoinIcon size={s(16)} />}
      />
      {state && <Text style={[look.note, { color: badges[state].color }]}>{t(badges[state].text)}</Text>}
    </>
  );
}
