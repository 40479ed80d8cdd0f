import { act, renderHook, waitFor } from '@testing-library/react';
import { usePagedRows } from './usePagedRows';

test('goes on until the sheet is full, past empty pages, and asks for a failed page again', async () => {
  const pages = ['a', '', 'ab', '', 'c'];
  const failing = new Set([4]);
  const load = jest.fn(async (index: number) => {
    if (failing.delete(index)) throw new Error('offline');
    return { rows: [...pages[index]!].map((key) => ({ key })), hasMore: index < pages.length - 1 };
  });
  const { result } = renderHook(() => usePagedRows(load, 2, () => {}));
  async function shown() {
    await waitFor(() => expect(result.current.isLoading).toBe(false));
    return [result.current.rows.map(({ key }) => key).join(''), result.current.hasFailed];
  }

  expect(await shown()).toEqual(['ab', false]);
  for (const expected of [
    ['ab', true],
    ['abc', false],
    ['abc', false],
  ]) {
    act(() => result.current.loadMore());
    expect(await shown()).toEqual(expected);
  }
  expect(load.mock.calls.flat()).toEqual([0, 1, 2, 3, 4, 4]);
});
