import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { wasAnswered } from '#/net/apiResponse';
import { type Addition, addOnce, type Find } from '#/net/sendOnce';
import { clearWithOwner } from '#/stores/userData';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';
import { isSpending } from './history/billTexts';
import type { GemBill } from './types';
import { refreshWallet } from './useUserWallet';
import { getGemBills } from './walletApi';

const LONGEST_SEARCH_MS = 30_000;

/**
 * Ends a doubt as soon as there is a way to the service again, before anybody thinks that nothing was charged. A service
 * in trouble is asked less and less often.
 */
async function search<Reply>(look: Find<Reply>): ReturnType<Find<Reply>> {
  const { userId } = useUserStore.getState();
  const end = Date.now() + LONGEST_SEARCH_MS;
  for (let pause = 1000; ; pause *= 2) {
    // A phone that has slept looks once more.
    const isLast = Date.now() >= end;
    try {
      return await look();
    } catch (error) {
      if (isLast || wasAnswered(error) || !isStillUser(userId)) throw error;
    }
    await new Promise((resolve) => setTimeout(resolve, pause));
  }
}

/** As `addOnce`, for what costs gems or coins. Tells whoever asks twice that nothing was paid for the second time. */
export async function payOnce<Reply extends object>(payment: Omit<Addition<Reply>, 'update' | 'search'>) {
  try {
    const paid = await addOnce<Reply & { isEarlier?: boolean }>({
      ...payment,
      update: async (earlier) => ({ ...earlier, isEarlier: true }),
      search,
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

/** Whom the user has paid for here, by name. */
const payees = new Map<string, string>();
clearWithOwner(() => payees.clear());

/** For what the gem history tells of: it has a payment also while what was paid for is still being made. */
export function payGemsOnce<Reply>(
  name: string,
  /** The user may be paying for others, too. */
  characterId: string,
  call: () => Promise<Reply>,
  isOfKind: (bill: GemBill) => boolean,
) {
  const { nickname } = getChatPreloadCache(characterId).getState();
  if (nickname) payees.set(nickname, characterId);
  return payOnce<GemPayment<Reply>>({
    name,
    call: async () => ({ reply: await call() }),
    async list() {
      const bills = (await getGemBills(0, 20)).list.filter(isSpending);
      // Where no bill has that name, the character may go by another one there, but not by that of somebody else.
      const isNamed = bills.some(({ title }) => title === nickname);
      const isTheirs = ({ title = '' }: GemBill) =>
        title === nickname || (!isNamed && (payees.get(title) ?? characterId) === characterId);
      return bills.filter((bill) => isOfKind(bill) && isTheirs(bill)).map((bill) => ({ bill }));
    },
    idOf: ({ bill }) => `${bill?.biz_id} ${bill?.updated_at}`,
  });
}
