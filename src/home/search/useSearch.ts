import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { i18n } from '#/i18n/i18n';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { createHitList } from '#/ui/scrolling/createHitList';
import {
  characterSource,
  creatorSource,
  defaultFilter,
  filterEvent,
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
  const [characters] = useState(() => createHitList(characterSource));
  const [creators] = useState(() => createHitList(creatorSource));

  const initState = (isBusy = false) => {
    characters.reset(isBusy);
    creators.reset(isBusy);
  };

  const getSearch = (term: string, filter: SearchFilter, type: SearchType) => ({
    term,
    searchType: type,
    filter,
    nsfw,
    language: i18n.language,
  });

  const scheduleSearch = useDebouncedCallback((term: string, type: SearchType) => {
    const search = getSearch(term, searchFilterState, type);
    characters.start(search);
    creators.start(search);
  }, SEARCH_DELAY);

  // Whoever comes back from the settings sees what the switch there lets through.
  const searchAgain = useEffectEvent(() => {
    if (activeTab) characters.start(getSearch(query, searchFilterState, searchType));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the switch counts
  useEffect(() => searchAgain(), [nsfw]);

  // Nobody is there any more to be told how it went.
  useEffect(
    () => () => {
      characters.reset();
      creators.reset();
    },
    [characters, creators],
  );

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
      initState(true);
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
      characters.start(getSearch(query, filter, searchType));
    },

    leaveFilter: () => sendFilterEvent(searchFilterState, false),
  };
}
