import { toChattedItems } from '#/chatdata/chatApi';
import type { ChattedItem } from '#/chatdata/types';
import { entriesOf } from '#/lib/shapes';
import { logFailure } from '#/net/logFailure';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';
import { clearWithChats, clearWithFailedPage } from '#/stores/userData';

const store = getKeyValueStore('chat-list-cache');
const KEY = 'chattedListCache';

/** The list as it was last seen: the next start shows it before any request returns. */
export function getChatListCache(): ChattedItem[][] | null {
  const pages = readStored<ChattedItem[][]>(
    KEY,
    (kept) => entriesOf(kept, Array.isArray).map(toChattedItems),
    store,
  );
  return pages.length > 0 ? pages : null;
}

export function setChatListCache(pages: ChattedItem[][]): void {
  try {
    store.set(KEY, JSON.stringify(pages));
  } catch (error) {
    logFailure('Failed to save chattedListCache:', error);
  }
}

export function clearChatListCache(): void {
  try {
    store.set(KEY, '');
  } catch (error) {
    logFailure('Failed to clear chattedListCache:', error);
  }
}

clearWithChats(clearChatListCache);
clearWithFailedPage(clearChatListCache);
