import { addOnce } from '#/net/sendOnce';
import type { CoinLogTransactionType } from '#/wallet/types';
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
  const { coinAmount: before } = useSubscribeState.getState().userWalletInfo;
  try {
    const booking = await addOnce<Booking>({
      name: `coins ${kind}`,
      call: async () => ({ ...(await call()), coins }),
      async list() {
        const { coin_logs } = await getCoinLogs(1, 20);
        return coin_logs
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
