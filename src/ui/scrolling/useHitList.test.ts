/*
 * Drives the hook by hand: a fake source records each request and keeps its promise open until the
 * test answers or fails it by its place in that record. The tests start searches, settle the
 * requests, even after their search has been replaced, and read the hits, the flags, the session
 * id and the toast.
 */
import { act, renderHook } from '@testing-library/react';
import type { SearchResult } from '#/net/types';
import { useToastStore } from '#/ui/toasts/showToast';
import { useHitList } from './useHitList';

interface Hit {
  id: string;
}

interface Search {
  id: string;
  term: string;
}

/**
 * Kept outside setUp, so ids go on counting across the tests and a second start with the same term
 * is still another search.
 */
let searches = 0;

/** A service whose answers come when the test says so. */
function setUp() {
  const asked: {
    search: string;
    page: number;
    answer: (result: SearchResult<Hit>) => void;
    fail: (error: Error) => void;
  }[] = [];
  const source = {
    getPage: ({ term }: Search, page: number) =>
      new Promise<SearchResult<Hit>>((answer, fail) => asked.push({ search: term, page, answer, fail })),
    getId: (hit: Hit) => hit.id,
  };
  const { result, rerender } = renderHook((search?: Search) => useHitList<Search, Hit>(source, search));
  return {
    asked,
    list: result,
    // Without a term the hook gets no search, so it asks for nothing.
    start: (term?: string) => rerender(term ? { id: String(++searches), term } : undefined),
    // The async act lets the renders that follow the answer finish before the next expectation.
    answer: (number: number, found: SearchResult<Hit>) => act(async () => asked[number]!.answer(found)),
    fail: (number: number) => act(async () => asked[number]!.fail(new Error('offline'))),
    loadNextPage: () => act(async () => result.current.loadNextPage()),
    ids: () => result.current.hits.map((hit) => hit.id),
  };
}

const hits = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({ id: String(from + i) }));

test('pages follow each other to the end, each hit once', async () => {
  const { list, asked, start, answer, loadNextPage, ids } = setUp();
  start('tea');
  await answer(0, { hits: hits(1, 20), total: 45, search_session_id: 'one' });
  await loadNextPage();
  // The last hit of the first page has slipped onto the second one.
  await answer(1, { hits: hits(20, 20), total: 45 });
  await loadNextPage();
  await answer(2, { hits: hits(40, 6), total: 45 });
  // Three pages count as 60 hits against a total of 45, so this asks for nothing.
  await loadNextPage();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 3]);
  expect(ids()).toEqual(hits(1, 45).map((hit) => hit.id));
  // The later answers carry no session id, so the first page's stays.
  expect(list.current.sessionId).toBe('one');
});

test('an older search neither fills the list nor ends the wait for the newer one', async () => {
  const { list, start, answer, fail, ids } = setUp();
  start('tea');
  start('tea');
  // Request 0 belongs to the first start, which the second has already replaced.
  await answer(0, { hits: hits(1, 2), total: 2 });
  expect(list.current).toMatchObject({ hits: [], isBusy: true });
  await answer(1, { hits: hits(5, 1), total: 1 });
  expect(ids()).toEqual(['5']);

  start('sea');
  start();
  await fail(2);
  expect(list.current).toMatchObject({ hits: [], hasFailed: false });
  expect(useToastStore.getState().toast).toBeNull();
});

test('a page that failed is asked for again, the first one too', async () => {
  const { list, asked, start, answer, fail, loadNextPage, ids } = setUp();
  start('tea');
  await fail(0);
  expect(list.current).toMatchObject({ isBusy: false, hasFailed: true });
  expect(useToastStore.getState().toast?.text2).toBe('Failed');
  await loadNextPage();
  await answer(1, { hits: hits(1, 20), total: 21 });
  await loadNextPage();
  await fail(2);
  expect(ids()).toHaveLength(20);
  // One page is loaded, so the size becomes 1 + 1 again and page 2 is asked for once more.
  await loadNextPage();
  expect(asked.map(({ search, page }) => `${search} ${page}`)).toEqual(['tea 1', 'tea 1', 'tea 2', 'tea 2']);
});
