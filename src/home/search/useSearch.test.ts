/*
 * Runs useSearch with a mocked publicClient and checks which requests it sends, and with what
 * body. Fake timers stand in for the search delay of 500 ms: a test calls the hook's functions
 * inside act, moves the clock and then reads the recorded calls by path.
 */
import { act, renderHook } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { publicClient } from '#/net/publicClient';
import { useSearch } from './useSearch';

/**
 * One answer serves both searches, so its hit carries the ids of a character and of a user. The
 * total of 30 is above the page size of 20, which leaves a second page to ask for.
 */
const post = jest.spyOn(publicClient, 'post').mockImplementation(async () => ({
  data: {
    code: 0,
    data: { search_session_id: 'one', hits: [{ character_id: '1', user_id: '1' }], total: 30 },
  },
}));
const bodies = (path: string) =>
  post.mock.calls.filter(([url]) => url.endsWith(path)).map(([, body]) => body as Record<string, unknown>);

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the recorded calls but keeps the mocked answer.
  post.mockClear();
});
afterEach(() => jest.useRealTimers());

/**
 * The async form also lets promises settle, so later(0) is enough for requests that don't wait for
 * the delay.
 */
const later = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test('only a term that is sent off is searched for, and of several the last one', async () => {
  const { result } = renderHook(useSearch);
  act(() => result.current.editQuery('te'));
  // A blank term returns before any state changes, so even twice the delay brings no request.
  act(() => result.current.handleChange('  '));
  await later(1000);
  expect(post).not.toHaveBeenCalled();

  // All three fall within one delay, and each call starts it again. The last keeps its trailing
  // space, since trimming serves the blank check alone.
  for (const term of ['tea', 'sea', 'bakery ']) act(() => result.current.handleChange(term));
  expect(result.current).toMatchObject({ query: 'bakery ', activeTab: 'Characters' });
  // The list already reads as busy during the delay, before anything is posted.
  expect(result.current.characters.isBusy).toBe(true);
  await later(500);
  expect(bodies('/character_search')).toEqual([
    {
      search_term: 'bakery ',
      page: 1,
      size: 20,
      tags: [],
      nsfw: false,
      language_code: 'en',
      gender: undefined,
      sorting: 'Comprehensive',
    },
  ]);
  expect(bodies('/user_search')).toHaveLength(1);
});

test('pages keep to the filter that filled the list', async () => {
  const { result } = renderHook(useSearch);
  act(() => result.current.handleChange('tea'));
  await later(500);
  const filter = { tag_id: ['b', 'a'], gender: 'Non-binary', sorting: 'Latest' } as const;
  // The same order as in the drawer's Apply: first the search, then the state. The tags are copied
  // because "as const" makes them readonly.
  act(() => {
    result.current.applyFilter({ ...filter, tag_id: [...filter.tag_id] });
    result.current.setSearchFilterState({ ...filter, tag_id: [...filter.tag_id] });
  });
  await later(0);
  // Reset in the drawer, which was then dismissed: nothing was searched for.
  act(() => result.current.setSearchFilterState({ tag_id: [], gender: 'All', sorting: 'Recommend' }));
  // Page 2 must take its filter from the running search, not from searchFilterState, which has
  // just been reset.
  await act(async () => result.current.characters.loadNextPage());
  const narrowed = { search_term: 'tea', tags: ['b', 'a'], gender: 'other', sorting: 'New' };
  // The first request, sent before the filter was applied, is cut off by slice(1).
  expect(bodies('/character_search').slice(1)).toMatchObject([
    { ...narrowed, page: 1 },
    { ...narrowed, page: 2 },
  ]);
  expect(bodies('/user_search')).toHaveLength(1);
});

test('a filter that is applied once more asks once more, and leaves the creators', async () => {
  const { result } = renderHook(useSearch);
  act(() => result.current.handleChange('tea'));
  await later(500);
  // The filter is unchanged, so it is the new id that makes the characters be asked for again.
  act(() => result.current.applyFilter(result.current.searchFilterState));
  await later(0);
  expect(bodies('/character_search')).toHaveLength(2);
  expect(bodies('/user_search')).toHaveLength(1);
  expect(result.current.creators.hits).toHaveLength(1);
});

test('results follow the switch for mature content', async () => {
  const { result } = renderHook(useSearch);
  act(() => useConfigPersistStore.setState({ nsfw: true }));
  expect(post).not.toHaveBeenCalled();
  act(() => result.current.handleChange('tea'));
  await later(500);
  // The setting is laid over the character search at each render, so the change alone sends a
  // second request, without handleChange.
  act(() => useConfigPersistStore.setState({ nsfw: false }));
  await later(0);
  expect(bodies('/character_search').map(({ nsfw }) => nsfw)).toEqual([true, false]);
});

test('a search that waits ends with its screen', async () => {
  const { result, unmount } = renderHook(useSearch);
  act(() => result.current.handleChange('tea'));
  // Unmounted before the 500 ms are over; the 1000 ms that follow would have set off a search
  // still waiting.
  unmount();
  await later(1000);
  expect(post).not.toHaveBeenCalled();
});
