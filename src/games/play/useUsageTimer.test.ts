/*
 * Takes the hook through one trip to the background and back on fake time, then reads the events
 * it sent.
 */
import { renderHook } from '@testing-library/react';
import { AppState } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { useUsageTimer } from './useUsageTimer';

jest.mock('#/analytics/sendEvent');

test('whole seconds in the foreground are counted', () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} });
  const { unmount } = renderHook(() => useUsageTimer({ simulatorId: 7, creatorId: 0 }));
  // 75.9 s are cut to 75; the 5 s after 'inactive' and the 60 s in the background count for
  // nothing; the last 10 s are sent by the unmount.
  for (const [ms, state] of [
    [75_900, 'inactive'],
    [5000, 'background'],
    [60_000, 'active'],
  ] as const) {
    jest.advanceTimersByTime(ms);
    listen.mock.calls[0]![1](state);
  }
  jest.advanceTimersByTime(10_000);
  unmount();
  expect(jest.mocked(sendEvent).mock.calls).toEqual(
    [75, 10].map((page_duration) => [
      'simulator_usage_duration',
      { simulator_id: '7', creator_id: '0', page_duration },
    ]),
  );
});
