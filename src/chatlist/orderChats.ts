import type { ChatDraft } from '#/chatdata/state/chatDrafts';
import type { ChattedItem } from '#/chatdata/types';

export interface ChatRow {
  item: ChattedItem;
  /** Of an ordinary chat: the mini phone has no drafts. */
  draft?: ChatDraft;
}

const timeOf = ({ item, draft }: ChatRow): number => draft?.updatedAt ?? (item.latest_time * 1000 || 0);

/**
 * The list in the server's order. Once something is drafted, the pinned chats come first and what was touched
 * last leads, be it by a message or by the draft.
 */
export function orderChats(items: ChattedItem[], drafts: Map<string, ChatDraft>): ChatRow[] {
  const rows: ChatRow[] = items.map((item) => ({
    item,
    draft: item.chat_mode === 'mini_phone' ? undefined : drafts.get(item.item_id),
  }));
  if (!rows.some(({ draft }) => draft)) return rows;
  return rows.sort(
    (one, other) =>
      Number(other.item.is_pinned ?? false) - Number(one.item.is_pinned ?? false) ||
      timeOf(other) - timeOf(one),
  );
}
