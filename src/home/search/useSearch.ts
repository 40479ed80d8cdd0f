import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { i18n } from '#/i18n/i18n';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { randomId } from '#/platform/device/random';
import { useHitList } from '#/ui/scrolling/useHitList';
import {
  characterSource,
  creatorSource,
  defaultFilter,
  filterEvent,
  type Search,
  type SearchFilter,
  type SearchType,
} from './searchSources';

export type ResultTab = 'Characters' | 'Creators';

/** Of several terms tapped in a row only the last one is searched for. */
const SEARCH_DELAY = 500;

/** What the search screen knows while it is open. */
export function useSearch() {
  const [query, setQuery] = useState('');
  /** Empty while no results are shown. */
  const [activeTab, setActiveTab] = useState<ResultTab | ''>('');
  const [searchType, setSearchType] = useState<SearchType>('search');
  const [searchFilterState, setSearchFilterState] = useState(defaultFilter);
  const nsfw = useConfigPersistStore((state) => state.nsfw);
  /** None while no results are shown, or their term is still to be searched for. */
  const [characterSearch, setCharacterSearch] = useState<Search>();
  const [creatorSearch, setCreatorSearch] = useState<Search>();
  // Whoever comes back from the settings sees what the switch there lets through.
  const characters = useHitList(characterSource, characterSearch && { ...characterSearch, nsfw });
  const creators = useHitList(creatorSource, creatorSearch);

  const initState = () => {
    setCharacterSearch(undefined);
    setCreatorSearch(undefined);
  };

  const scheduleSearch = useDebouncedCallback((term: string, searchType: SearchType) => {
    const { language } = i18n;
    const search = { term, searchType, filter: searchFilterState, nsfw, language };
    setCharacterSearch({ ...search, id: randomId() });
    setCreatorSearch({ ...search, id: randomId() });
  }, SEARCH_DELAY);

  const sendFilterEvent = (filter: SearchFilter, isApplied: boolean) =>
    sendEvent('search_result_page_filter_exposure_click', {
      search_type: searchType,
      search_session_id: query,
      search_tab: 'character',
      ...filterEvent(filter),
      click_apply: isApplied,
      platform: 'app',
    });

  return {
    query,
    activeTab,
    setActiveTab,
    characters,
    creators,
    searchFilterState,
    setSearchFilterState,

    /** Typing shows suggestions and leaves the results; it never searches. */
    editQuery: (text: string) => {
      setQuery(text);
      setActiveTab('');
      setSearchType('search');
      initState();
    },

    handleChange: (term: string, type = searchType) => {
      if (!term.trim()) return;
      setQuery(term);
      setSearchType(type);
      setActiveTab('Characters');
      Keyboard.dismiss();
      initState();
      scheduleSearch(term, type);
      sendEvent('search_trigger_page_exposure', {
        search_type: type,
        query: term,
        session_id: '',
        platform: 'app',
      });
    },

    applyFilter: (filter: SearchFilter) => {
      sendFilterEvent(filter, true);
      // Also when nothing was changed: the last answer may be old, or have failed.
      setCharacterSearch((search) => search && { ...search, id: randomId(), filter });
    },

    leaveFilter: () => sendFilterEvent(searchFilterState, false),
  };
}
