import { clearWithUser } from '#/stores/userData';
import type { MiniPhoneMessage } from './types';

const MOST_ENTRIES = 100;

/** Failed messages by character, from one visit to the next. The entry that was set last comes last. */
const entries = new Map<string, { conversationId: string; messages: MiniPhoneMessage[] }>();
clearWithUser(() => entries.clear());

/** Those of another conversation don't count. */
export function getMiniPhoneRetryCache(characterId: string, conversationId: string): MiniPhoneMessage[] {
  const entry = entries.get(characterId);
  return entry?.conversationId === conversationId ? entry.messages : [];
}

export function setMiniPhoneRetryCache(
  characterId: string,
  conversationId: string,
  messages: MiniPhoneMessage[],
): void {
  entries.delete(characterId);
  if (messages.length > 0) entries.set(characterId, { conversationId, messages });
  if (entries.size > MOST_ENTRIES) entries.delete(entries.keys().next().value!);
}
