/*
 * Describes a search and how its hits are fetched and reported. useSearch builds a Search and
 * gives it with one of the two sources to useHitList, which gets pages, ids and a first-page
 * callback from the source. The maps between turn the names shown in the drawer into those that
 * the server takes.
 */
import { sendEvent } from '#/analytics/sendEvent';
import type { SearchFilterList, SexList } from '#/net/appConstants';
import { getCharacterSearch, getCreatorSearch } from '#/net/catalogueApi';
import type { CharacterHit, CreatorHit } from '#/net/types';
import { type HitSource, PAGE_SIZE } from '#/ui/scrolling/useHitList';

/** How the term was entered. */
export type SearchType = 'search' | 'recent_search' | 'popular_search';

export interface SearchFilter {
  /** Ids of tags, in the order in which they were picked. */
  tag_id: string[];
  gender: (typeof SexList)[number];
  sorting: (typeof SearchFilterList)[number];
}

/**
 * Shared by the first state of useSearch and the drawer's reset, so it must be replaced by a new
 * object, never changed in place.
 */
export const defaultFilter: SearchFilter = { tag_id: [], gender: 'All', sorting: 'Recommend' };

/** Whether a filter leaves characters out; sorting alone doesn't. */
export const isNarrow = ({ tag_id, gender }: SearchFilter): boolean => tag_id.length > 0 || gender !== 'All';

/** Everything that the hits depend on, as it was when the search began. */
export interface Search {
  /**
   * Drawn anew for each search, so that one with the same term and filter still differs from the
   * last and is asked for again.
   */
  id: string;
  term: string;
  searchType: SearchType;
  /** Of characters alone. */
  filter: SearchFilter;
  nsfw: boolean;
  language: string;
}

/**
 * "Latest" in the drawer goes out as "New". Analytics gets the drawer's name instead, through
 * filterEvent.
 */
const sortings = {
  Recommend: 'Comprehensive',
  Popular: 'Popular',
  Latest: 'New',
  Trending: 'WeeklyPicks',
} as const;

/**
 * "All" becomes undefined, which means no gender is asked for.
 */
const genders = { All: undefined, Female: 'female', Male: 'male', 'Non-binary': 'other' } as const;

export const filterEvent = ({ tag_id, gender, sorting }: SearchFilter) => ({
  character_sort_filter: sorting,
  character_gender: gender,
  tags: tag_id.join(','),
});

/**
 * The filter is spread in as it comes, so its keys must be the event's own field names.
 */
function reportResults({ term, searchType }: Search, sessionId: string, tab: string, filter: object): void {
  sendEvent('search_result_page_exposure', {
    search_type: searchType,
    query: term,
    session_id: sessionId,
    search_tab: tab,
    ...filter,
    platform: 'app',
  });
}

export const characterSource: HitSource<Search, CharacterHit> = {
  getPage: ({ term, filter, nsfw, language }, page) =>
    getCharacterSearch({
      search_term: term,
      page,
      size: PAGE_SIZE,
      tags: filter.tag_id,
      nsfw,
      language_code: language,
      gender: genders[filter.gender],
      sorting: sortings[filter.sorting],
    }),
  getId: (hit) => hit.character_id ?? '',
  onFirstPage: (search, sessionId) =>
    reportResults(search, sessionId, 'character', filterEvent(search.filter)),
};

/**
 * Of the whole search just the term counts here, so a new filter doesn't call for a new creator
 * search.
 */
export const creatorSource: HitSource<Search, CreatorHit> = {
  getPage: ({ term }, page) => getCreatorSearch(term, page),
  getId: (hit) => hit.user_id,
  // The filter's fields are sent empty, which gives the event the same shape for both tabs.
  onFirstPage: (search, sessionId) =>
    reportResults(search, sessionId, 'creator', {
      character_sort_filter: '',
      character_gender: '',
      tags: '',
    }),
};
