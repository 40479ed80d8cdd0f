import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { clearWithChats } from '#/stores/userData';
import { RichtextConversation } from './RichtextConversation';
import { getRichtextCache } from './richtextState';

const conversations = new Map<string, RichtextConversation>();

/** The owner of a chat, the same for all who show it. A chat that was deleted or long closed gets a new one. */
export function richtextConversationOf(characterId: string): RichtextConversation {
  const store = getRichtextCache(characterId);
  let conversation = conversations.get(characterId);
  if (conversation?.store !== store) {
    conversation?.stop();
    conversation = new RichtextConversation(characterId, store);
    conversations.set(characterId, conversation);
  }
  return conversation;
}

clearWithChats(() => {
  for (const conversation of conversations.values()) conversation.end();
});

AppEventEmitter.addListener('resetRichtextHistory', (characterId) => {
  const conversation = conversations.get(characterId);
  conversation?.end();
  const { pendingChatList, removePendingChat } = getChatPreloadCache(characterId).getState();
  for (const { id } of pendingChatList) removePendingChat(id);
  void conversation?.history.refresh();
});
