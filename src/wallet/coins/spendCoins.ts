import { addOnce } from '#/net/sendOnce';
import type { CoinLog, CoinLogTransactionType } from '#/wallet/types';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { refreshWallet } from '#/wallet/useUserWallet';
import { getCoinLogs } from '#/wallet/walletApi';

interface Booking {
  coins: number;
  /** The withdrawal's, if it is one. */
  commission_id?: string;
  row?: string;
}

/**
 * Sends an exchange or a withdrawal. Where its answer is lost, the coin statement tells whether it was booked. If an
 * earlier one has arrived after all, that is given and nothing sent: its coins may be others than those asked for.
 */
export async function spendCoins(
  kind: CoinLogTransactionType.GemsExchange | CoinLogTransactionType.Withdrawal,
  coins: number,
  call: () => Promise<Pick<Booking, 'commission_id'>>,
): Promise<Booking> {
  /** When the newest row from before the call was booked. */
  let since: number | undefined;
  const { coinAmount: before } = useSubscribeState.getState().userWalletInfo;
  try {
    const booking = await addOnce<Booking>({
      name: `coins ${kind}`,
      call: async () => ({ ...(await call()), coins }),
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
            coins,
            commission_id: reference_code,
            row: [reference_id, reference_code, event_at].join(),
          }));
      },
      idOf: ({ row }) => row,
    });
    // At once, also when the wallet is slow to tell.
    const { userWalletInfo, setUserWalletInfo } = useSubscribeState.getState();
    setUserWalletInfo({
      ...userWalletInfo,
      coinAmount: Math.min(userWalletInfo.coinAmount, before - booking.coins),
    });
    return booking;
  } finally {
    void refreshWallet();
  }
}
