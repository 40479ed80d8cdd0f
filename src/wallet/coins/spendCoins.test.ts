import { AxiosError } from 'axios';
import { DoubtError } from '#/net/sendOnce';
import { CoinLogTransactionType } from '#/wallet/types';
import { getCoinLogs } from '#/wallet/walletApi';
import { spendCoins } from './spendCoins';

jest.mock('#/wallet/walletApi');
jest.mock('#/wallet/useUserWallet');

test('an earlier exchange that has arrived late is not taken for one of another amount', async () => {
  const coin_logs: Awaited<ReturnType<typeof getCoinLogs>>['coin_logs'] = [];
  jest.mocked(getCoinLogs).mockImplementation(async () => ({
    coin_logs: [...coin_logs],
    current_page: 1,
    total_pages: 1,
  }));
  const kind = CoinLogTransactionType.GemsExchange;
  const send = jest.fn().mockRejectedValueOnce(new AxiosError('Network Error')).mockResolvedValue({});
  await expect(spendCoins(kind, 100, send)).rejects.toThrow(DoubtError);
  coin_logs.push({ transaction_type: kind, amount: -100, event_at: 1, reference_id: 1 });

  expect(await spendCoins(kind, 500, send)).toMatchObject({ coins: 100 });
  expect(send).toHaveBeenCalledTimes(1);
  expect(await spendCoins(kind, 500, send)).toMatchObject({ coins: 500 });
});
