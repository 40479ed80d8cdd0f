import type { SearchResult } from '#/net/types';
import { createHitList } from './createHitList';

interface Hit {
  id: string;
}

/** A service whose answers come when the test says so. */
function setUp() {
  const asked: {
    search: string;
    page: number;
    answer: (result: SearchResult<Hit>) => void;
    fail: () => void;
  }[] = [];
  const list = createHitList<string, Hit>({
    getPage: (search, page) =>
      new Promise((answer, reject) => {
        asked.push({ search, page, answer, fail: () => reject(new Error('offline')) });
      }),
    getId: (hit) => hit.id,
  });
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  return { list, asked, settle, ids: () => list.getState().hits.map((hit) => hit.id) };
}

const hits = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => ({ id: String(from + i) }));

test('pages follow each other to the end, each hit once', async () => {
  const { list, asked, settle, ids } = setUp();
  list.start('tea');
  asked[0]!.answer({ hits: hits(1, 20), total: 45, search_session_id: 'one' });
  await settle();
  list.loadNextPage();
  list.loadNextPage();
  // The last hit of the first page has slipped onto the second one.
  asked[1]!.answer({ hits: hits(20, 20), total: 45 });
  await settle();
  list.loadNextPage();
  asked[2]!.answer({ hits: hits(40, 6), total: 45 });
  await settle();
  list.loadNextPage();
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 3]);
  expect(ids()).toEqual(hits(1, 45).map((hit) => hit.id));
  expect(list.getState().sessionId).toBe('one');
});

test('an older search neither fills the list nor ends the wait for the newer one', async () => {
  const { list, asked, settle, ids } = setUp();
  list.start('tea');
  list.start('tea');
  asked[0]!.answer({ hits: hits(1, 2), total: 2 });
  await settle();
  expect(list.getState()).toMatchObject({ hits: [], isBusy: true });
  asked[1]!.answer({ hits: hits(5, 1), total: 1 });
  await settle();
  expect(ids()).toEqual(['5']);

  list.start('sea');
  list.reset();
  asked[2]!.fail();
  await settle();
  expect(list.getState()).toMatchObject({ hits: [], isBusy: false, hasFailed: false });
});

test('a page that failed is asked for again, the first one too', async () => {
  const { list, asked, settle, ids } = setUp();
  list.start('tea');
  asked[0]!.fail();
  await settle();
  expect(list.getState()).toMatchObject({ isBusy: false, hasFailed: true });
  list.loadNextPage();
  asked[1]!.answer({ hits: hits(1, 20), total: 21 });
  await settle();
  list.loadNextPage();
  asked[2]!.fail();
  await settle();
  expect(ids()).toHaveLength(20);
  list.loadNextPage();
  expect(asked.map(({ search, page }) => `${search} ${page}`)).toEqual(['tea 1', 'tea 1', 'tea 2', 'tea 2']);
});
