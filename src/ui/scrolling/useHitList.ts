import { useEffect, useEffectEvent } from 'react';
import useSWRInfinite from 'swr/infinite';
import { forgetRequests } from '#/account/requestCache';
import { i18n } from '#/i18n/i18n';
import { unionBy } from '#/lib/lists';
import type { SearchResult } from '#/net/types';
import { showToast } from '#/ui/toasts/showToast';
import { usePaging } from './usePaging';

export const PAGE_SIZE = 20;

/** How one kind of hits is looked for. */
export interface HitSource<Search, Hit> {
  getPage: (search: Search, page: number) => Promise<SearchResult<Hit> | null>;
  getId: (hit: Hit) => string;
  onFirstPage?: (search: Search, sessionId: string) => void;
  /** In place of the toast. */
  onFailure?: (error: unknown) => void;
  /** The old hits stay until those of a new search have come. */
  keepsOldHits?: boolean;
}

export type HitList<Hit> = ReturnType<typeof useHitList<{ id: string }, Hit>>;

/** What a search has found, page by page; nothing is asked without one. Another search for the same has another id. */
export function useHitList<Search extends { id: string }, Hit>(
  source: HitSource<Search, Hit>,
  search: Search | undefined,
) {
  const list = useSWRInfinite(
    (page) => search && ([source, search, page + 1] as const),
    async ([{ getPage }, asked, page]) => ({ ...(await getPage(asked, page)), searchId: asked.id }),
    {
      keepPreviousData: source.keepsOldHits,
      revalidateFirstPage: false,
      revalidateOnFocus: false,
      shouldRetryOnError: false,
    },
  );
  const { data: pages = [], error, isValidating } = list;
  const [first] = pages;
  const id = search?.id;
  useEffect(() => (id ? () => forgetRequests(id) : undefined), [id]);

  const tellFirstPage = useEffectEvent(
    () => search && source.onFirstPage?.(search, first?.search_session_id ?? ''),
  );
  useEffect(() => {
    if (first) tellFirstPage();
  }, [first]);

  const tellFailure = useEffectEvent(() =>
    source.onFailure ? source.onFailure(error) : showToast({ type: 'error', text2: i18n.t('Failed') }),
  );
  useEffect(() => {
    if (error) tellFailure();
  }, [error]);

  const { loadMore: loadNextPage, hasFailed } = usePaging(
    list,
    pages.length * PAGE_SIZE < (pages.at(-1)?.total ?? 0),
  );
  return {
    // Hits change places while people chat: one may have come with the page before.
    hits: unionBy<Hit>(
      pages.flatMap((page) => page.hits ?? []),
      source.getId,
    ),
    /** Names the search that has found them. */
    searchId: first?.searchId,
    /** The service's name for it. */
    sessionId: pages.findLast((page) => page.search_session_id)?.search_session_id ?? '',
    isBusy: !search || isValidating,
    hasFailed,
    loadNextPage,
  };
}
