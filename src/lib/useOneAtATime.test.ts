import { act, renderHook } from '@testing-library/react';
import { useOneAtATime } from './useOneAtATime';

test.each([
  ['stays open', () => {}, true],
  ['was closed and opened again', (show: (open: boolean) => void) => [false, true].forEach(show), false],
  ['has gone', (_: unknown, leave: () => void) => leave(), false],
])('an answer may close a dialog that %s: %#', async (_, meanwhile, isAwaited) => {
  const { result, rerender, unmount } = renderHook((open: boolean) => useOneAtATime(open), {
    initialProps: true,
  });
  let answer = () => {};
  const closed: boolean[] = [];
  const press = () =>
    result.current[1](async (isStillAwaited) => {
      await new Promise<void>((resolve) => (answer = resolve));
      closed.push(isStillAwaited());
    });
  act(() => void [press(), press()]);
  meanwhile(rerender, unmount);
  await act(async () => answer());
  expect(closed).toEqual([isAwaited]);
});
