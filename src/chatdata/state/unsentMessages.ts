import type { PendingRichtextMessage } from '#/chatdata/richtextTypes';
import type { ChatMessage } from '#/chatdata/types';
import { isRecord } from '#/lib/shapes';
import { clearWithAuthor } from '#/stores/userData';
import { PersistLRU } from './PersistLRU';

/** By chat, what the user said and the service may not have: it outlives the app, to be sent again. */
function unsentIn<Message>(storageKey: string): PersistLRU<Message[]> {
  const lru = new PersistLRU<Message[]>(
    storageKey,
    100,
    (messages) => Array.isArray(messages) && messages.every(isRecord),
  );
  clearWithAuthor(() => lru.clear());
  return lru;
}

export const unsentLru = unsentIn<ChatMessage>('chat_unsent_lru');

/** In chats that are written in HTML. */
export const unsentRichtextLru = unsentIn<PendingRichtextMessage>('chat_unsent_html_lru');
