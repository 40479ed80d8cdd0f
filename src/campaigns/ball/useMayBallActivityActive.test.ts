/*
 * Keeps one hook mounted while a fake clock crosses the start and the end of the ball, checking
 * the value on either side.
 */
import { act, renderHook } from '@testing-library/react';
import { useMayBallActivityActive } from './useMayBallActivityActive';

/**
 * Advancing by the difference also runs the timers due on the way, including the daily rechecks.
 */
const goTo = (time: string) => act(() => void jest.advanceTimersByTime(Date.parse(time) - Date.now()));

test('a screen that stays open sees the ball begin and end, and then waits no more', () => {
  jest.useFakeTimers({ now: Date.parse('2026-03-01T12:00Z') });
  const { result } = renderHook(useMayBallActivityActive);
  for (const [time, isActive] of [
    ['2026-05-14T23:59:59.999Z', false],
    ['2026-05-15T00:00:00.000Z', true],
    ['2026-06-10T23:59:59.000Z', true],
    ['2026-06-11T00:00:00.000Z', false],
  ] as const) {
    goTo(time);
    expect(result.current).toBe(isActive);
  }
  // The last check falls exactly on the end plus 1000 ms, gets a delay of 0 and sets no further
  // timer.
  expect(jest.getTimerCount()).toBe(0);
});
