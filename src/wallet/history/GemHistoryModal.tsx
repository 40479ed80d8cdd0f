import { useEffect } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';
import { GemIcon } from '#/ui/icons/GemIcon';
import { colors } from '#/ui/theme/colors';
import { s } from '#/ui/theme/ScaledSheet';
import type { GemBill } from '#/wallet/types';
import { getGemBills } from '#/wallet/walletApi';
import { billTexts, isSpending } from './billTexts';
import { Amount, HISTORY_PAGE_SIZE, HistorySheet } from './HistorySheet';

export function GemHistoryModal({ open, onClose }: { open: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  useEffect(() => {
    if (open) sendEvent('view_gem_history_modal');
  }, [open]);

  return (
    <HistorySheet
      open={open}
      onClose={onClose}
      title={t('Gem History')}
      emptyText={t('No gem activity yet')}
      loadPage={loadPage}
      onFailure={(error) => logFailure('Failed to fetch gem logs:', error)}
    />
  );
}

async function loadPage(index: number) {
  const { list, total } = await getGemBills(index, HISTORY_PAGE_SIZE);
  const rows = list.map((bill, place) => ({
    ...billTexts(bill),
    key: `${index} ${place}`,
    time: bill.updated_at,
    amounts: <Changes bill={bill} />,
  }));
  return { rows, hasMore: (index + 1) * HISTORY_PAGE_SIZE < total };
}

function Changes({ bill }: { bill: GemBill }) {
  const [sign, textColor] = isSpending(bill) ? ['-', colors.errorText] : ['+', colors.text];
  return (['blue', 'red'] as const).map((color) => {
    const gems = Number(bill[`${color}_gem_change`]);
    return (
      gems > 0 && (
        <Amount
          key={color}
          text={sign + gems}
          color={textColor}
          icon={<GemIcon size={s(16)} color={color} />}
        />
      )
    );
  });
}
