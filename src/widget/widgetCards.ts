import type { ChattedItem } from '#/chatdata/types';
import { unionBy } from '#/lib/lists';
import type { CharacterInfo } from '#/net/types';
import type { CarouselCard } from './CharacterCarousel';

const MOST_RECENT = 10;

/** The character on the widget first, if its record could be had, then the ones chatted with last. */
export function toWidgetCards(
  appliedId: string,
  applied: CharacterInfo | undefined,
  chatted: ChattedItem[] = [],
): CarouselCard[] {
  const others = chatted
    .filter((item) => item.item_type === 'character' && item.item_id !== appliedId)
    .map((item) => ({
      id: item.item_id,
      name: item.item_name,
      picture: item.face_url || item.image_url,
    }));
  const cards = unionBy(others, 'id').slice(0, MOST_RECENT);
  if (!applied) return cards;
  const { nickname, face_url, image_url } = applied;
  return [{ id: appliedId, name: nickname, picture: face_url || image_url }, ...cards];
}
