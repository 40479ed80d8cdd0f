import { payOnce } from '#/wallet/payOnce';
import type { CoinLog, CoinLogTransactionType } from '#/wallet/types';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { getCoinLogs } from '#/wallet/walletApi';

interface Booking {
  /** The withdrawal's, if it is one. */
  commission_id?: string;
  row?: string;
}

/** Sends an exchange or a withdrawal. Where its answer is lost, the coin statement tells whether it was booked. */
export async function spendCoins(
  kind: CoinLogTransactionType.GemsExchange | CoinLogTransactionType.Withdrawal,
  coins: number,
  call: () => Promise<Pick<Booking, 'commission_id'>>,
) {
  /** When the newest row from before the call was booked. */
  let since: number | undefined;
  const { coinAmount: before } = useSubscribeState.getState().userWalletInfo;
  const booking = await payOnce<Booking>({
    name: `coins ${kind} ${coins}`,
    call,
    async list() {
      const logs: CoinLog[] = [];
      // A creator's income may have filled pages meanwhile.
      for (let page = 1, oldest = Infinity; oldest > (since ?? 0); page += 1) {
        const { coin_logs } = await getCoinLogs(page, 20);
        logs.push(...coin_logs);
        since ??= coin_logs[0]?.event_at ?? 0;
        oldest = coin_logs.at(-1)?.event_at ?? 0;
      }
      return logs
        .filter(({ transaction_type, amount }) => transaction_type === kind && Math.abs(amount) === coins)
        .map(({ reference_code, reference_id, event_at }) => ({
          commission_id: reference_code,
          row: [reference_id, reference_code, event_at].join(),
        }));
    },
    idOf: ({ row }) => row,
  });
  if (!booking.isEarlier) {
    // At once, also when the wallet is slow to tell.
    const { userWalletInfo, setUserWalletInfo } = useSubscribeState.getState();
    setUserWalletInfo({ ...userWalletInfo, coinAmount: Math.min(userWalletInfo.coinAmount, before - coins) });
  }
  return booking;
}
