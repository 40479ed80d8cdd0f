import useSWRInfinite from 'swr/infinite';
import { getCharacterPlotList, getCharacterPlotListKey } from '#/character/memory/plotApi';
import type { PlotListResponse } from '#/character/memory/types';
import { uniqueByKey } from '#/lib/lists';

type Maps = Required<Pick<PlotListResponse, 'characters' | 'creators'>>;

/** All that users have saved of one character, page by page. */
export function useCharacterMemories(character_id: string) {
  const {
    data: pages = [],
    error,
    isLoading,
    isValidating,
    mutate,
    setSize,
  } = useSWRInfinite(
    getCharacterPlotListKey({ character_id, nsfw: false, is_reverse: false, size: 20 }),
    ({ req }) => getCharacterPlotList(req),
    // A new memory moves all the others on: the pages are read again together, or one would be lost between two.
    { keepPreviousData: true, revalidateFirstPage: false, revalidateOnMount: true },
  );
  // Memories move between pages while somebody reads.
  const memories = uniqueByKey(
    pages.flatMap((page) => page.plots),
    'plot_id',
  );
  const merged = <Name extends keyof Maps>(name: Name): Maps[Name] =>
    Object.assign({}, ...pages.map((page) => page[name]));

  return {
    memories,
    isLoading,
    hasFailed: !!error,
    retry: () => mutate(),
    characters: merged('characters'),
    creators: merged('creators'),
    loadMore() {
      if (!isValidating && memories.length < (pages[0]?.total ?? 0)) void setSize(pages.length + 1);
    },
  };
}
