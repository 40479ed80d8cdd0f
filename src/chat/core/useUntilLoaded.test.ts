import { act, renderHook } from '@testing-library/react';
import { TokenExpiredError } from '#/net/apiResponse';
import { useTokenStore } from '#/stores/useTokenStore';
import { useUntilLoaded } from './useUntilLoaded';

test('messages that a session was too old for are loaded in the next one', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const load = jest.fn().mockRejectedValueOnce(new TokenExpiredError()).mockResolvedValue(undefined);
  renderHook(() => useUntilLoaded(load));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(load).toHaveBeenCalledTimes(1);
  await act(async () => useTokenStore.setState({ token: 'new' }));
  expect(load).toHaveBeenCalledTimes(2);
});
