/*
 * Runs the paging hook on a real SWR list whose fetches stay open until the test settles them. One
 * list goes through the whole story: an end reached too early, a failure, a second try and the
 * last page.
 */
import { act, renderHook } from '@testing-library/react';
import useSWRInfinite from 'swr/infinite';
import { usePaging } from './usePaging';

let answers: ((isFound: boolean) => void)[];
const asked: number[] = [];

const getPage = ([, page]: readonly [string, number]) =>
  new Promise<number>((resolve, reject) => {
    asked.push(page);
    answers.push((isFound) => (isFound ? resolve(page) : reject(new Error('offline'))));
  });

test('an end that is told in the middle of a fetch is remembered, and a page that failed can be asked for again', async () => {
  answers = [];
  const { result } = renderHook(() => {
    const list = useSWRInfinite((page) => ['a list', page] as const, getPage, {
      revalidateFirstPage: false,
      shouldRetryOnError: false,
    });
    // More is to come until pages 0, 1 and 2 are all here.
    return { pages: list.data, ...usePaging(list, (list.data?.length ?? 0) < 3) };
  });
  // One fetch is open at a time, so the last one pushed is the one that waits.
  const answer = (isFound = true) => act(async () => answers.pop()!(isFound));
  const reachEnd = () => act(async () => result.current.loadMore());

  // Page 0 is still being fetched, so this is remembered and page 1 follows without another call.
  await reachEnd();
  await answer();
  expect(asked).toEqual([0, 1]);
  await answer();
  await reachEnd();
  // What was told while a page failed is no reason to ask for it again.
  await reachEnd();
  await answer(false);
  expect([result.current.pages, result.current.hasFailed]).toEqual([[0, 1], true]);
  await reachEnd();
  await answer();
  await reachEnd();
  expect([result.current.pages, result.current.hasFailed]).toEqual([[0, 1, 2], false]);
  expect(asked).toEqual([0, 1, 2, 2]);
});
