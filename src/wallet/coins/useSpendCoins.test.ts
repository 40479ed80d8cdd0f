import { renderHook } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { refreshWallet } from '#/wallet/useUserWallet';
import { getUserWallet } from '#/wallet/walletApi';
import { useSpendCoins } from './useSpendCoins';

jest.mock('#/wallet/walletApi');

test('an attempt in doubt is looked into before another amount is sent', async () => {
  useUserStore.setState({ userId: '1' });
  const wallet = jest.mocked(getUserWallet);
  wallet.mockResolvedValueOnce({ coin_amount: 900 });
  await refreshWallet();
  const spendCoins = renderHook(useSpendCoins).result.current;
  const send = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({});

  wallet.mockRejectedValueOnce(new Error('offline'));
  await expect(spendCoins(50, send)).rejects.toThrow('offline');
  wallet.mockResolvedValue({ coin_amount: 850 });
  await expect(spendCoins(40, send)).rejects.toThrow('in doubt');
  expect(send).toHaveBeenCalledTimes(1);
  await expect(spendCoins(40, send)).resolves.toEqual({});
});
