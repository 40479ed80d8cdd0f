import { act, renderHook, waitFor } from '@testing-library/react';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import type { WalletReply } from './types';
import { checkGemsBeforeAction } from './useCheckGemsBeforeAction';
import { DefaultUserWalletInfo, useSubscribeState } from './useSubscribeState';
import { refreshWallet, useUserWallet } from './useUserWallet';
import { getUserWallet } from './walletApi';

jest.mock('./walletApi');
const asked = jest.mocked(getUserWallet);
const balances = () => useSubscribeState.getState().userWalletInfo;

async function receive(reply: WalletReply) {
  asked.mockResolvedValueOnce(reply);
  await refreshWallet();
}

beforeEach(() => useUserStore.setState({ userId: '1' }));

test.each([
  [{ gem_amount: 120, left_free_msg_amount: 30 }, [120, 30, 150, 150]],
  [{ gem_amount: 5, left_free_msg_amount: 7, has_inf_msg: true }, [5, 'inf', 'inf', 12]],
  [{ gem_amount: null }, [0, 0, 0, 0]],
])('sums up %j, also after a restart', async (reply, expected) => {
  await receive(reply);
  await useSubscribeState.persist.rehydrate();
  const { gemAmount, leftFreeMsgAmount, totalMsgAmount, totalAmount } = balances();
  expect([gemAmount, leftFreeMsgAmount, totalMsgAmount, totalAmount]).toEqual(expected);
});

test('a hook without a reply leaves the balance alone', async () => {
  await receive({ gem_amount: 70 });
  asked.mockRejectedValueOnce(new Error('offline'));
  const { result } = renderHook(useUserWallet);
  await waitFor(() => expect(result.current.error).toBeDefined());
  expect(result.current.userWalletInfo.gemAmount).toBe(70);
});

test('the free gems of a new day are known as soon as they are given', async () => {
  jest.useFakeTimers();
  useUserStore.setState({ userId: '3' });
  const next_refresh_time = Date.now() + 60_000;
  asked
    .mockResolvedValueOnce({ left_free_msg_amount: 0, next_refresh_time })
    .mockResolvedValueOnce({ left_free_msg_amount: 30, next_refresh_time });
  renderHook(useUserWallet);
  for (const [seconds, gems] of [
    [50, 0],
    [20, 30],
  ] as const) {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    expect(balances().leftFreeMsgAmount).toBe(gems);
  }
  jest.useRealTimers();
});

test('a reply that was overtaken is dropped', async () => {
  let answer = (_: WalletReply) => {};
  asked.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const first = refreshWallet();
  await receive({ gem_amount: 150 });
  answer({ gem_amount: 100 });
  await first;
  expect(balances().gemAmount).toBe(150);
});

test('the next user finds nothing of the last one', async () => {
  await receive({ gem_amount: 70, coin_amount: 9 });
  useSubscribeState.getState().setUserHasInvitationGem(true);
  useUserStore.setState({ userId: '2' });
  expect(useSubscribeState.getState()).toMatchObject({
    userWalletInfo: DefaultUserWalletInfo,
    userHasInvitationGem: false,
  });
});

test.each([
  [100, 0, [true, false, false]],
  [99, 259_100, [false, true, false]],
  [99, 259_200, [false, false, true]],
])('the check of 100 gems with %i, on an account %i s old', async (gems, age, expected) => {
  await receive({ gem_amount: gems - 30, left_free_msg_amount: 30 });
  useUserStore.setState({ createdAt: Math.floor(Date.now() / 1000) - age });
  useChatModalStore.setState(useChatModalStore.getInitialState());
  const passes = checkGemsBeforeAction();
  const { newUserGemNotEnoughModalOpen, gemNotEnoughModalOpen } = useChatModalStore.getState();
  expect([passes, newUserGemNotEnoughModalOpen, gemNotEnoughModalOpen]).toEqual(expected);
});
