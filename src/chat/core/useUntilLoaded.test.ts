import { act, renderHook } from '@testing-library/react';
import { AxiosError } from 'axios';
import { TokenExpiredError } from '#/net/apiResponse';
import { useTokenStore } from '#/stores/useTokenStore';
import { useUntilLoaded } from './useUntilLoaded';

test('messages that a session was too old for are loaded in the next one', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const load = jest.fn().mockRejectedValueOnce(new TokenExpiredError()).mockResolvedValue(undefined);
  renderHook(() => useUntilLoaded(load, true));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(load).toHaveBeenCalledTimes(1);
  await act(async () => useTokenStore.setState({ token: 'new' }));
  expect(load).toHaveBeenCalledTimes(2);
});

test.each<[string, () => Promise<unknown>, number]>([
  ['lost, at once when the connection is back', () => Promise.reject(new AxiosError('Network Error')), 21],
  ["one that can't be read, ever more rarely", () => Promise.reject(new TypeError('No such field')), 5],
  ['still being made, soon after it is there', async () => false, 21],
])('what was not loaded is asked for again: %s', async (_, answer, tries) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const load = jest.fn(answer);
  const { unmount } = renderHook(() => useUntilLoaded(load, true));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  unmount();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(load).toHaveBeenCalledTimes(tries);
});
