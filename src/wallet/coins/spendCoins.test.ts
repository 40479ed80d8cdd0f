import { AxiosError } from 'axios';
import { DoubtError } from '#/net/sendOnce';
import { useToastStore } from '#/ui/toasts/showToast';
import { type CoinLog, CoinLogTransactionType } from '#/wallet/types';
import { getCoinLogs } from '#/wallet/walletApi';
import { spendCoins } from './spendCoins';

jest.mock('#/wallet/walletApi');
jest.mock('#/wallet/useUserWallet');

const { CreatorIncome, GemsExchange, Withdrawal } = CoinLogTransactionType;
const lost = new AxiosError('Network Error');

/** The newest first. */
let statement: CoinLog[];

function book(transaction_type: CoinLogTransactionType, amount: number) {
  const id = statement.length + 1;
  statement.unshift({ transaction_type, amount, event_at: id, reference_id: id, reference_code: `WD${id}` });
}

beforeEach(() => {
  statement = [];
  book(CreatorIncome, 9000);
  jest.mocked(getCoinLogs).mockImplementation(async (page = 1, size = 10) => ({
    coin_logs: statement.slice((page - 1) * size, page * size),
    current_page: page,
    total_pages: Math.ceil(statement.length / size),
  }));
});

test('an exchange that has arrived late stands for another of the same amount, once, and says so', async () => {
  const send = jest.fn().mockRejectedValueOnce(lost).mockResolvedValue({});
  await expect(spendCoins(GemsExchange, 100, send)).rejects.toThrow(DoubtError);
  book(GemsExchange, -100);

  for (const [coins, isEarlier, sent] of [
    [500, undefined, 2],
    [100, true, 2],
    [100, undefined, 3],
  ] as const) {
    expect((await spendCoins(GemsExchange, coins, send)).isEarlier).toBe(isEarlier);
    expect(send).toHaveBeenCalledTimes(sent);
    expect(!!useToastStore.getState().toast).toBe(!!isEarlier);
    useToastStore.setState({ toast: null });
  }
});

test('a withdrawal is found below all the income that has come in since', async () => {
  for (let income = 0; income < 30; income += 1) book(CreatorIncome, 1);
  const send = async () => {
    book(Withdrawal, -100);
    for (let income = 0; income < 50; income += 1) book(CreatorIncome, 1);
    throw lost;
  };
  expect(await spendCoins(Withdrawal, 100, send)).toMatchObject({ commission_id: 'WD32' });
});

test('a lost answer is looked for until the statement speaks again', async () => {
  jest.useFakeTimers();
  const speak = jest.mocked(getCoinLogs).getMockImplementation()!;
  const booking = spendCoins(GemsExchange, 100, async () => {
    book(GemsExchange, -100);
    jest.mocked(getCoinLogs).mockRejectedValue(lost);
    throw lost;
  });
  await jest.advanceTimersByTimeAsync(20_000);
  jest.mocked(getCoinLogs).mockImplementation(speak);
  await jest.advanceTimersByTimeAsync(20_000);
  expect((await booking).isEarlier).toBeUndefined();
  jest.useRealTimers();
});
