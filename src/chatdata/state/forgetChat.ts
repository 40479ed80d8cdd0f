import { begunChats } from './begunChats';
import { removeChatDraft } from './chatDrafts';
import { dropChatStores } from './createChatCache';
import { unsentLru, unsentRichtextLru } from './unsentMessages';

/** The chat was deleted: with this character or story the next one starts afresh. */
export function forgetChat(chatKey: string): void {
  removeChatDraft(chatKey);
  unsentLru.removeItem(chatKey);
  unsentRichtextLru.removeItem(chatKey);
  begunChats.removeItem(chatKey);
  dropChatStores(chatKey);
}
