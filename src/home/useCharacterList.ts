import { mutate, preload } from 'swr';
import useSWRInfinite, { unstable_serialize } from 'swr/infinite';
import { useSessionStore } from '#/account/useSessionStore';
import { getSimulatorGameList, getSimulatorGameListKey } from '#/games/simulatorGameApi';
import { HomeSeries } from '#/net/appConstants';
import {
  getCharacterForYouList,
  getCharacterForYouListKey,
  getCharacterListPublic,
  getCharacterListPublicKey,
  getStoryList,
  getStoryListKey,
  type ListParams,
} from '#/net/catalogueApi';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { type FeedPage, isListEnded, type Series } from './composeFeed';

const PAGE_SIZE = 21;
const GAME_PAGE_SIZE = 20;

/** A service that is away for minutes is asked no less often than this. */
const LONGEST_RETRY_MS = 10_000;

/** How a series is asked for: the key of a page, and the call that fetches it. */
function getSource(series: Series, params: ListParams) {
  const { nsfw, language_code } = params;
  const paged = { ...params, size: PAGE_SIZE };
  switch (series) {
    case 'For You':
      return { getKey: getCharacterForYouListKey(paged), fetch: getCharacterForYouList };
    case 'World':
      return {
        getKey: (page: number) => getSimulatorGameListKey({ nsfw, size: GAME_PAGE_SIZE, page }),
        fetch: getSimulatorGameList,
      };
    case 'Multi-character':
      return { getKey: getStoryListKey({ nsfw, language_code, size: PAGE_SIZE }), fetch: getStoryList };
    default: {
      const { session_id: _, ...filter } = paged;
      // Whom the user follows counts here, whatever they write about.
      const tags = series === 'Following' ? { tag_ids: [] } : {};
      return {
        getKey: getCharacterListPublicKey({ sorting: HomeSeries[series], ...filter, ...tags }),
        fetch: getCharacterListPublic,
      };
    }
  }
}

/**
 * Asks for the first page of a series before its list is drawn. The list begins with the answer, or takes over the
 * request. After a failure it asks anew.
 */
export function preloadCharacterList(series: Series, params: ListParams): void {
  const { getKey, fetch } = getSource(series, params);
  const { userId } = useUserStore.getState();
  preload(getKey(0), ({ req }: { req: ListParams }) => fetch(req)).then(
    (page) => {
      if (!isStillUser(userId)) return;
      mutate(getKey(0), page);
      mutate(unstable_serialize(getKey), [page], false);
    },
    () => mutate(getKey(0)),
  );
}

/** The pages of one series, loaded one after the other. While it starts anew, the old pages stay. */
export function useCharacterList(series: Series, params: ListParams, enabled = true) {
  const { getKey, fetch } = getSource(series, params);
  const blockTrigger = useSessionStore((state) => state.blockTrigger);
  // The recommendations begin anew with another session.
  const edition = series !== 'For You' && { blockTrigger };
  return useSWRInfinite<FeedPage>(
    (page: number, previous: FeedPage | null) =>
      enabled && !(previous && isListEnded([previous])) ? { ...getKey(page), ...edition } : null,
    ({ req }: { req: ListParams }) => fetch(req),
    {
      keepPreviousData: true,
      revalidateFirstPage: false,
      // A feed that changes under the reader's thumb would be worse than one that is an hour old.
      revalidateOnFocus: false,
      revalidateIfStale: false,
      onErrorRetry: (_error, _key, _config, revalidate, { retryCount }) =>
        setTimeout(revalidate, Math.min(2000 * retryCount, LONGEST_RETRY_MS), { retryCount }),
    },
  );
}
