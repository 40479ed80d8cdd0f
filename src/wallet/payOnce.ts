import { addOnce } from '#/net/sendOnce';
import { isSpending } from './history/billTexts';
import { refreshWallet } from './useUserWallet';
import { getGemBills } from './walletApi';

/** What can be made for gems, with the numbers that the gem history tells it by. */
const kinds = { image: 4, video: 5, reel: 6 };

interface Payment<Reply> {
  /** None where only the gem history tells that it was paid for. */
  reply?: Reply;
  /** What the history says it went for. */
  thing?: string;
  row?: string;
}

/** Asks for something that costs gems and is made on the service. A broken line ends the call, but not the work. */
export const payOnce = <Reply>(
  kind: keyof typeof kinds,
  chatKey: string,
  call: () => Promise<Reply>,
): Promise<Payment<Reply>> =>
  addOnce<Payment<Reply>>({
    name: `pay for ${kind} ${chatKey}`,
    call: async () => ({ reply: await call() }),
    async list() {
      const { list } = await getGemBills(0, 20);
      return list
        .filter((bill) => isSpending(bill) && bill.consume_id === kinds[kind])
        .map(({ biz_id, updated_at }) => ({ thing: biz_id, row: `${biz_id} ${updated_at}` }));
    },
    idOf: ({ row }) => row,
  }).finally(() => void refreshWallet());
