import { renderHook } from '@testing-library/react';
import { useCloseModalAsync } from './useCloseModalAsync';

test('every close resolves, in order, once the modal has gone', async () => {
  const setOpen = jest.fn();
  const { result } = renderHook(() => useCloseModalAsync(setOpen));
  const closed: number[] = [];
  const both = [1, 2].map((n) => result.current.closeAsync().then(() => closed.push(n)));
  await Promise.resolve();
  expect([setOpen.mock.calls, closed]).toEqual([[[false], [false]], []]);
  result.current.handleOnDismiss();
  await Promise.all(both);
  expect(closed).toEqual([1, 2]);
});
