import { useEffect } from 'react';
import { useWhenIdle } from '#/lib/useWhenIdle';
import { HomeGender } from '#/net/appConstants';
import type { ForYouEntry } from '#/net/types';
import type { Series } from './composeFeed';
import { useForYouListCache } from './forYouListCache';
import { useCharacterList } from './useCharacterList';

const CACHED_ENTRIES = 5;

interface Filter {
  /** A key of `HomeGender`; anything else asks for everybody. */
  gender: string;
  nsfw: boolean;
  selectedTags: { tags: string[]; contentTypes: number[] };
  language: string;
}

export const toListParams = ({ gender, nsfw, selectedTags: { tags, contentTypes }, language }: Filter) => ({
  gender: HomeGender[gender as keyof typeof HomeGender],
  nsfw,
  language_code: language,
  tag_ids: tags,
  content_type: contentTypes.length === 1 ? contentTypes[0] : undefined,
});

interface Options extends Filter {
  simulatorEnabled?: boolean;
  forYouSessionId: string;
  selectedSeries: Series;
}

/** The list of the selected series. The others load their first page too, so that their tabs open at once. */
export function useHomeCharacterLists({
  simulatorEnabled = true,
  forYouSessionId,
  selectedSeries,
  ...filter
}: Options) {
  const params = toListParams(filter);
  const forYou = useCharacterList('For You', { ...params, session_id: forYouSessionId });
  // The first screen comes first: the other series wait for it, unless one of them is asked for.
  const isStarted = useWhenIdle(forYou.data !== undefined);
  const isWanted = (series: Series) => isStarted || series === selectedSeries;
  const lists = {
    'For You': forYou,
    'Weekly Picks': useCharacterList('Weekly Picks', params, isWanted('Weekly Picks')),
    World: useCharacterList('World', params, simulatorEnabled && isWanted('World')),
    'New Releases': useCharacterList('New Releases', params, isWanted('New Releases')),
    'All-Time Faves': useCharacterList('All-Time Faves', params, isWanted('All-Time Faves')),
    'Multi-character': useCharacterList('Multi-character', params, isWanted('Multi-character')),
    Following: useCharacterList('Following', params, isWanted('Following')),
  } satisfies Record<Series, unknown>;

  const { setCache } = useForYouListCache();
  const pages = forYou.data as ForYouEntry[][] | undefined;
  // Also when the feed has started anew: the next start must not begin with another filter's entries.
  useEffect(() => {
    if (pages?.length) setCache(pages.flat().slice(-CACHED_ENTRIES));
  }, [pages, setCache]);

  return lists[selectedSeries];
}
