import useSWRInfinite from 'swr/infinite';
import { getCharacterPlotList, getCharacterPlotListKey } from '#/character/memory/plotApi';
import type { PlotListResponse } from '#/character/memory/types';
import { uniqueByKey } from '#/lib/lists';
import { usePaging } from '#/ui/scrolling/usePaging';

type Maps = Required<Pick<PlotListResponse, 'characters' | 'creators'>>;

/** All that users have saved of one character, page by page. */
export function useCharacterMemories(character_id: string) {
  const list = useSWRInfinite(
    getCharacterPlotListKey({ character_id, nsfw: false, is_reverse: false, size: 20 }),
    ({ req }) => getCharacterPlotList(req),
    // A new memory moves all the others on: the pages are read again together, or one would be lost between two.
    { keepPreviousData: true, revalidateFirstPage: false, revalidateOnMount: true },
  );
  const pages = list.data ?? [];
  // Memories move between pages while somebody reads.
  const memories = uniqueByKey(
    pages.flatMap((page) => page.plots),
    'plot_id',
  );
  const merged = <Name extends keyof Maps>(name: Name): Maps[Name] =>
    Object.assign({}, ...pages.map((page) => page[name]));

  return {
    memories,
    characters: merged('characters'),
    creators: merged('creators'),
    ...usePaging(list, memories.length < (pages[0]?.total ?? 0)),
  };
}
