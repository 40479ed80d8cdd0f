import { i18n } from '#/i18n/i18n';
import { type Addition, addOnce } from '#/net/sendOnce';
import { showToast } from '#/ui/toasts/showToast';
import { isSpending } from './history/billTexts';
import type { GemBill } from './types';
import { refreshWallet } from './useUserWallet';
import { getGemBills } from './walletApi';

/** As `addOnce`, for what costs gems or coins. Tells whoever asks twice that nothing was paid for the second time. */
export async function payOnce<Reply extends object>(payment: Omit<Addition<Reply>, 'update'>) {
  try {
    const paid = await addOnce<Reply & { isEarlier?: boolean }>({
      ...payment,
      update: async (earlier) => ({ ...earlier, isEarlier: true }),
    });
    if (paid.isEarlier) {
      const text2 = i18n.t('Your earlier request went through. Press again if you want another.');
      showToast({ type: 'info', text2, visibilityTime: 4000 });
    }
    return paid;
  } finally {
    void refreshWallet();
  }
}

interface GemPayment<Reply> {
  reply?: Reply;
  /** In place of a lost reply. */
  bill?: GemBill;
}

/** For what the gem history tells of: it has a payment also while what was paid for is still being made. */
export const payGemsOnce = <Reply>(
  name: string,
  call: () => Promise<Reply>,
  isBillOfIt: (bill: GemBill) => boolean,
) =>
  payOnce<GemPayment<Reply>>({
    name,
    call: async () => ({ reply: await call() }),
    list: async () =>
      (await getGemBills(0, 20)).list
        .filter((bill) => isSpending(bill) && isBillOfIt(bill))
        .map((bill) => ({ bill })),
    idOf: ({ bill }) => `${bill?.biz_id} ${bill?.updated_at}`,
  });
