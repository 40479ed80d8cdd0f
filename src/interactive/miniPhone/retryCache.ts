import { PersistLRU } from '#/chatdata/state/PersistLRU';
import { isRecord } from '#/lib/shapes';
import { clearWithAuthor } from '#/stores/userData';
import type { MiniPhoneMessage } from './types';

interface RetryEntry {
  conversationId: string;
  messages: MiniPhoneMessage[];
}

/** By character, what the user said and the service may not have: it outlives the app, to be sent again. */
const entries = new PersistLRU<RetryEntry>(
  'mini_phone_unsent_lru',
  100,
  ({ messages }) => Array.isArray(messages) && messages.every(isRecord),
);
clearWithAuthor(() => entries.clear());

/** Those of another conversation don't count. */
export function getMiniPhoneRetryCache(characterId: string, conversationId: string): MiniPhoneMessage[] {
  const entry = entries.getItem(characterId);
  return entry?.conversationId === conversationId ? entry.messages : [];
}

export function setMiniPhoneRetryCache(
  characterId: string,
  conversationId: string,
  messages: MiniPhoneMessage[],
): void {
  if (messages.length > 0) entries.setItem(characterId, { conversationId, messages });
  else if (entries.getItem(characterId)) entries.removeItem(characterId);
}
