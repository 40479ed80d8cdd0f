import type { ChatMessage } from '#/chatdata/types';
import { isRecord } from '#/lib/shapes';
import { clearWithChats } from '#/stores/userData';
import { PersistLRU } from './PersistLRU';

/** By chat, what the user said and the service may not have: it outlives the app, to be sent again. */
export const unsentLru = new PersistLRU<ChatMessage[]>(
  'chat_unsent_lru',
  100,
  (messages) => Array.isArray(messages) && messages.every(isRecord),
);

clearWithChats(() => unsentLru.clear());
