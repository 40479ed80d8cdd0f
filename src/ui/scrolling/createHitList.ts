import { createStore, type StoreApi } from 'zustand/vanilla';
import { i18n } from '#/i18n/i18n';
import { unionBy } from '#/lib/lists';
import type { SearchResult } from '#/net/types';
import { showToast } from '#/ui/toasts/showToast';

export const PAGE_SIZE = 20;

export interface HitState<Hit> {
  hits: Hit[];
  /** How many there are on all pages. */
  total: number;
  /** The last page that is here. */
  page: number;
  /** The service's name for the search. */
  sessionId: string;
  isBusy: boolean;
  hasFailed: boolean;
}

export interface HitList<Search, Hit> extends StoreApi<HitState<Hit>> {
  /** Empties the list. What is still on its way is dropped when it comes. */
  reset: (isBusy?: boolean) => void;
  /** Another search is about to start: what is on its way is dropped, the hits stay. */
  abandon: () => void;
  /** Fills the list anew. */
  start: (search: Search) => void;
  /** Also asks again for a page that has failed. */
  loadNextPage: () => void;
}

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

/** What one search found, page by page. Each page is asked for with the search that began the list. */
export function createHitList<Search, Hit>(source: HitSource<Search, Hit>): HitList<Search, Hit> {
  const empty = { hits: [], total: 0, page: 0, sessionId: '', isBusy: false, hasFailed: false };
  const store = createStore<HitState<Hit>>()(() => empty);
  /** An object for each start, so that a search for the same again is another one. */
  let current: { search: Search } | undefined;

  async function load(page: number): Promise<void> {
    const asked = current;
    if (!asked) return;
    store.setState({ isBusy: true, hasFailed: false });
    try {
      const answer = (await source.getPage(asked.search, page)) ?? {};
      if (asked !== current) return;
      store.setState(({ hits, sessionId }) => ({
        // Hits change places while people chat: one may have come with the page before.
        hits: unionBy(page === 1 ? [] : hits, answer.hits, source.getId),
        total: answer.total ?? 0,
        page,
        sessionId: answer.search_session_id || sessionId,
        isBusy: false,
      }));
      if (page === 1) source.onFirstPage?.(asked.search, answer.search_session_id ?? '');
    } catch (error) {
      if (asked !== current) return;
      store.setState({ isBusy: false, hasFailed: true });
      if (source.onFailure) source.onFailure(error);
      else showToast({ type: 'error', text2: i18n.t('Failed') });
    }
  }

  return {
    ...store,
    reset: (isBusy = false) => {
      current = undefined;
      store.setState({ ...empty, isBusy });
    },
    abandon: () => {
      current = undefined;
      store.setState({ isBusy: true });
    },
    start: (search) => {
      current = { search };
      store.setState(source.keepsOldHits ? { page: 0 } : { hits: [], page: 0 });
      void load(1);
    },
    loadNextPage: () => {
      const { isBusy, page, total } = store.getState();
      const isComplete = page > 0 && page * PAGE_SIZE >= total;
      if (!isBusy && !isComplete) void load(page + 1);
    },
  };
}
