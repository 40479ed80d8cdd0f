/*
 * Puts the search bar above one of three views, chosen by the state that useSearch holds. With an
 * active tab it shows that tab's results; without one, typed text brings suggestions, and a blank
 * query brings recent and popular terms. A term tapped in the last two goes through handleChange,
 * which makes the characters' tab active and so swaps the view. The filter drawer stays mounted
 * throughout and is steered by filterOpen.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { isGooglePlay } from '#/net/buildChannel';
import { hasBlockedWord } from '#/net/wordLists';
import { SearchBar } from '#/ui/controls/SearchBar';
import { AppBackground } from '#/ui/theme/AppBackground';
import { CharacterResults } from './CharacterResults';
import { CreatorResults } from './CreatorResults';
import { FilterDrawer } from './FilterDrawer';
import { MatureHint } from './MatureHint';
import { NoResults } from './NoResults';
import { PopularTags } from './PopularTags';
import { RecentSearches } from './RecentSearches';
import { ResultTabs } from './ResultTabs';
import { SuggestTags } from './SuggestTags';
import { isNarrow } from './searchSources';
import { useSearch } from './useSearch';

/** Finds characters and creators. */
export function SearchScreen() {
  // AppBackground is told to leave the safe area alone, so the top inset is added here as padding.
  const { top } = useSafeAreaInsets();
  // Read through a selector, so coming back from the settings with the switch turned on renders
  // again and removes the hint.
  const nsfw = useConfigPersistStore((state) => state.nsfw);
  const [filterOpen, setFilterOpen] = useState(false);
  const search = useSearch();
  const { query, activeTab, searchFilterState, handleChange } = search;
  // With the setting off and a blocked word in the query, the hint takes the place of "No
  // results". A Google Play build gets no hint in that case; it shows "No results", but without
  // the offer to create a character.
  const leavesThingsOut = !nsfw && hasBlockedWord(query);
  /** It says why there may be nothing. */
  const hasHint = leavesThingsOut && !isGooglePlay;

  return (
    <AppBackground safeArea={false} style={{ paddingTop: top, paddingBottom: 10 }}>
      <SearchBar
        searchQuery={query}
        onQueryChange={search.editQuery}
        onSubmitEditing={() => handleChange(query)}
      />
      {activeTab !== '' && (
        <ResultTabs
          selected={activeTab}
          onSelect={search.setActiveTab}
          isFiltered={isNarrow(searchFilterState)}
          onOpenFilter={() => setFilterOpen(true)}
        />
      )}
      {hasHint && <MatureHint />}
      {activeTab === 'Characters' && (
        <CharacterResults
          list={search.characters}
          filter={searchFilterState}
          empty={hasHint ? null : <NoResults canCreate={!leavesThingsOut} />}
        />
      )}
      {activeTab === 'Creators' && (
        <CreatorResults list={search.creators} empty={hasHint ? null : <NoResults />} />
      )}
      {!activeTab && query.trim() !== '' && <SuggestTags query={query} setQuery={handleChange} />}
      {!activeTab && !query.trim() && (
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
          <RecentSearches setQuery={(term) => handleChange(term, 'recent_search')} />
          <PopularTags setQuery={(term) => handleChange(term, 'popular_search')} />
        </ScrollView>
      )}
      <FilterDrawer
        open={filterOpen}
        setOpen={setFilterOpen}
        searchFilterState={searchFilterState}
        setSearchFilterState={search.setSearchFilterState}
        onSelect={search.applyFilter}
        onClose={search.leaveFilter}
      />
    </AppBackground>
  );
}
