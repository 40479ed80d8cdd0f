import { act, renderHook, waitFor } from '@testing-library/react';
import useSWR from 'swr';
import useSWRInfinite from 'swr/infinite';
import { onReturn } from '#/platform/device/onReturn';
import './requestCache';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';

jest.mock('#/platform/device/onReturn');

const { setUser } = useUserStore.getState();

test('answers go with their user, and the screen is filled for the next one', async () => {
  const ask = jest.fn(async () => useUserStore.getState().userId ?? 'nobody yet');
  const { result } = renderHook(() => [
    useSWR('one', ask).data,
    useSWRInfinite((page) => (page === 0 ? 'list' : null), ask).data,
  ]);
  const first = ['nobody yet', ['nobody yet']];
  await waitFor(() => expect(result.current).toEqual(first));
  act(() => setUser({ user_id: '1' }));
  expect(result.current).toEqual(first);
  useAuthStore.setState({ authReady: true });

  act(() => setUser(null));
  expect(result.current).toEqual([undefined, undefined]);
  expect(ask).toHaveBeenCalledTimes(2);

  act(() => setUser({ user_id: '2' }));
  await waitFor(() => expect(result.current).toEqual(['2', ['2']]));
});

test('who comes back to the app gets fresh answers, except those that are to stay', async () => {
  let version = 1;
  const atOnce = { dedupingInterval: 0, focusThrottleInterval: 0 };
  const { result } = renderHook(() => [
    useSWR('feed', async () => version, { ...atOnce, revalidateOnFocus: false }).data,
    useSWR('bell', async () => version, atOnce).data,
  ]);
  await waitFor(() => expect(result.current).toEqual([1, 1]));

  version = 2;
  await new Promise((resolve) => setTimeout(resolve, 10));
  const [comeBack] = jest.mocked(onReturn).mock.calls[0]!;
  comeBack();
  await waitFor(() => expect(result.current).toEqual([1, 2]));
});

test('what was refused is asked for again once the same user has signed in, and nothing else', async () => {
  const refusedOnce = jest
    .fn(async () => 'here')
    .mockRejectedValueOnce(new Error('Authentication has expired'));
  const answered = jest.fn(async () => 'here');
  const stays = { dedupingInterval: 0, revalidateOnFocus: false, shouldRetryOnError: false };
  const { result } = renderHook(() => [
    useSWRInfinite((page) => (page === 0 ? 'chats' : null), refusedOnce, stays).error?.message,
    useSWR('balance', answered, stays).data,
  ]);
  await waitFor(() => expect(result.current).toEqual(['Authentication has expired', 'here']));

  act(() => useAuthStore.setState({ loginModalOpen: true }));
  act(() => useAuthStore.setState({ loginModalOpen: false }));
  await waitFor(() => expect(result.current).toEqual([undefined, 'here']));
  expect(answered).toHaveBeenCalledTimes(1);
});
