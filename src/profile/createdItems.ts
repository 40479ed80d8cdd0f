import { unionBy } from '#/lib/lists';
import type { CreatedItem, CreatedPage } from './types';

/** Games are numbered by themselves: one may have the number of a character. */
export const createdItemId = ({ item_type, item_id, game_id }: CreatedItem): string =>
  item_type === 'game' ? `game_${game_id}` : item_id;

/** The items of all pages, each where it came first. */
export const joinCreatedPages = (pages: CreatedPage[] = []): CreatedItem[] =>
  unionBy<CreatedItem>(
    pages.flatMap((page) => page.list ?? []),
    createdItemId,
  );
