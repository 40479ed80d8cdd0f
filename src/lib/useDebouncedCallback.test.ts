import { renderHook } from '@testing-library/react';
import { useDebouncedCallback } from './useDebouncedCallback';

describe('useDebouncedCallback', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  const setUp = () => {
    const calls: string[] = [];
    const hook = renderHook(
      ({ name, delay }) => useDebouncedCallback((value: number) => calls.push(`${name} ${value}`), delay),
      { initialProps: { name: 'first', delay: 400 } },
    );
    return { calls, ...hook };
  };

  test('runs the last call of a burst, with the newest callback', () => {
    const { calls, result, rerender } = setUp();
    const run = result.current;
    for (const value of [1, 2, 3]) {
      run(value);
      jest.advanceTimersByTime(100);
    }
    rerender({ name: 'second', delay: 400 });
    expect(result.current).toBe(run);
    jest.advanceTimersByTime(299);
    expect(calls).toEqual([]);
    jest.advanceTimersByTime(1);
    expect(calls).toEqual(['second 3']);
  });

  test.each([
    ['cancel', ({ result }: ReturnType<typeof setUp>) => result.current.cancel()],
    ['another delay', ({ rerender }: ReturnType<typeof setUp>) => rerender({ name: 'first', delay: 200 })],
    ['the end of its screen', ({ unmount }: ReturnType<typeof setUp>) => unmount()],
  ])('%s drops a waiting call', (_, drop) => {
    const hook = setUp();
    hook.result.current(1);
    drop(hook);
    jest.runAllTimers();
    expect(hook.calls).toEqual([]);
  });
});
