import type { ChattedItem } from '#/chatdata/types';

/** The list as the server sends it, page by page. */
export type ChattedPages = ChattedItem[][];

/** A character's ordinary chat and the one in the mini phone share the character's id. */
export const isSameChat = (one: ChattedItem, other: ChattedItem): boolean =>
  one.item_type === 'game' || other.item_type === 'game'
    ? one.item_type === other.item_type && one.game_id === other.game_id
    : one.item_id === other.item_id && one.chat_mode === other.chat_mode;

export const withoutChat = (pages: ChattedPages, item: ChattedItem): ChattedPages =>
  pages.map((page) => page.filter((entry) => !isSameChat(entry, item)));

/** The user has seen what the character wrote unasked. */
export const withPushViewed = (pages: ChattedPages, item: ChattedItem): ChattedPages =>
  pages.map((page) =>
    page.map((entry) => (isSameChat(entry, item) ? { ...entry, is_push_message_viewed: true } : entry)),
  );

/** Where the server would put an entry among the others of its page. */
function placeIn(others: ChattedItem[], { is_pinned, latest_time }: ChattedItem): number {
  if (!is_pinned) {
    const older = others.findIndex((other) => !other.is_pinned && other.latest_time < latest_time);
    return older < 0 ? others.length : older;
  }
  let place = 0;
  for (let i = 0; others[i]?.is_pinned; i += 1) {
    if (others[i]!.latest_time > latest_time) place = i + 1;
  }
  return place;
}

/** Pins an entry that is not pinned, and the other way round. It stays in its page. */
export function withPinToggled(pages: ChattedPages, item: ChattedItem): ChattedPages {
  return pages.map((page) => {
    const entry = page.find((other) => isSameChat(other, item));
    if (!entry) return page;
    const moved = { ...entry, is_pinned: !item.is_pinned };
    const others = page.filter((other) => other !== entry);
    others.splice(placeIn(others, moved), 0, moved);
    return others;
  });
}
