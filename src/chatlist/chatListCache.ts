import type { ChattedItem } from '#/chat/api/types';
import { logFailure } from '#/net/logFailure';
import { getKeyValueStore } from '#/platform/keyValueStore';
import { clearWithUser } from '#/stores/userData';

const store = getKeyValueStore('chat-list-cache');
const KEY = 'chattedListCache';

/** The list as it was last seen: the next start shows it before any request returns. */
export function getChatListCache(): ChattedItem[][] | null {
  try {
    const pages = JSON.parse(store.getString(KEY) || 'null');
    return Array.isArray(pages) && pages.length > 0 ? pages : null;
  } catch (error) {
    logFailure('Failed to parse chattedListCache:', error);
    return null;
  }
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

clearWithUser(clearChatListCache);
