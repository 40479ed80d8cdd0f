import { saveAndRestartChatGetList, saveAndRestartChatSwitch } from '#/chatdata/chatApi';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { NOTICE_KEY, SPACER_KEY } from '#/chatdata/state/mergeMessages';
import type { Chat } from '#/chatdata/types';
import { sendOnce } from '#/net/sendOnce';
import { leaveConversation } from './branchConversation';
import { conversationOf } from './Conversation';
import { dropLoads, historyOf, reloadHistory } from './chatHistoryPages';

/** Makes a saved conversation the open one. Fails only when the service has not done so. */
export async function switchConversation(chat: Chat, conversationId: string): Promise<void> {
  const { chatKey } = chat;
  await sendOnce(
    `switch ${chatKey} to ${conversationId}`,
    () => saveAndRestartChatSwitch(conversationId),
    // A second time it could overtake a later switch.
    async () =>
      (await saveAndRestartChatGetList(chatKey)).active_conversation?.conversation_id === conversationId,
  );

  // A reply or a page that is still to come belongs to the conversation that was put away.
  conversationOf(chat).endTurn();
  dropLoads(chat);
  historyOf(chat).setState({ pages: undefined });
  const { messageIds, deleteMessages } = getMsgCache(chatKey).getState();
  deleteMessages(messageIds.filter((key) => key !== SPACER_KEY && key !== NOTICE_KEY));
  leaveConversation(chatKey);
  // The chat tells of a history that can't be loaded.
  await reloadHistory(chat).catch(() => {});
}
