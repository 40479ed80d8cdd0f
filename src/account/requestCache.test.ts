import { act, renderHook, waitFor } from '@testing-library/react';
import useSWR from 'swr';
import useSWRInfinite from 'swr/infinite';
import './requestCache';
import { useUserStore } from './useUserStore';

const { setUser } = useUserStore.getState();

test('answers go with their user, and the screen is filled for the next one', async () => {
  const ask = jest.fn(async () => useUserStore.getState().userId);
  act(() => setUser({ user_id: '1' }));
  const { result } = renderHook(() => [
    useSWR('one', ask).data,
    useSWRInfinite((page) => (page === 0 ? 'list' : null), ask).data,
  ]);
  await waitFor(() => expect(result.current).toEqual(['1', ['1']]));

  act(() => setUser(null));
  expect(result.current).toEqual([undefined, undefined]);
  expect(ask).toHaveBeenCalledTimes(2);

  act(() => setUser({ user_id: '2' }));
  await waitFor(() => expect(result.current).toEqual(['2', ['2']]));
});
