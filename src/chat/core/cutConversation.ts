import { callsOf } from '#/chatdata/callsOf';
import { begunChats } from '#/chatdata/state/begunChats';
import { removeChatDraft } from '#/chatdata/state/chatDrafts';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache, isUnsent } from '#/chatdata/state/getMsgCache';
import { GREETING_KEY, sequenceNumber } from '#/chatdata/state/mergeMessages';
import { isChatMediaMessage } from '#/chatdata/state/messageKinds';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { sendOnce } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { dropLoads, reloadHistory } from './chatHistoryPages';
import { lookAgain } from './lookAgain';
import { failureText, showError } from './reportFailure';

/** Takes the messages after this one from the device; gives what it took. */
export function trimMessagesAfterSequence(chatKey: string, sequence: number): ChatMessage[] {
  const { messages, deleteMessages } = getMsgCache(chatKey).getState();
  const later = Object.entries(messages).filter(([, row]) => sequenceNumber(row) > sequence);
  deleteMessages(later.map(([key]) => key));
  return later.map(([, row]) => row);
}

/** Nothing that comes back after a refusal waits for a reply: the cut has ended that. */
function withoutWaiting(row: ChatMessage): ChatMessage[] {
  if (row.status !== 'pending' || isChatMediaMessage(row)) return [row];
  return isUnsent(row) ? [{ ...row, status: 'failed' }] : [];
}

/** The conversation was exchanged for another one while the service was asked. */
type IsVoid = () => boolean;

/** Goes back to the greeting, as if nothing had ever been said. */
export async function resetConversation(chat: Chat, isVoid: IsVoid): Promise<void> {
  if (!(await cutConversation(chat, Number(GREETING_KEY), isVoid, i18n.t('Failed to reset')))) return;
  removeChatDraft(chat.chatKey);
  AppEventEmitter.emit('setInputMessage', { characterId: chat.chatKey, text: '' });
  getChatPreloadCache(chat.chatKey).getState().clearInspirationData();
  begunChats.removeItem(chat.chatKey);
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
}

/** Goes back to a message, here and on the service; gives whether that was done. */
export async function cutConversation(
  chat: Chat,
  sequence: number,
  isVoid: IsVoid,
  failure?: string,
): Promise<boolean> {
  // A page that was asked for before would bring them back.
  dropLoads(chat);
  const removed = trimMessagesAfterSequence(chat.chatKey, sequence);
  getChatPreloadCache(chat.chatKey).getState().setLastMessageFeedback(null);
  let isCut = true;
  try {
    await sendOnce(
      `cut ${chat.chatKey} after ${sequence}`,
      () => callsOf(chat).backtrack(String(sequence)),
      // A second cut could take what was said since, or hit a conversation that was opened since.
      async () => {
        const [newest] = await callsOf(chat).getHistory(0, 1, i18n.language);
        return sequenceNumber(newest ?? {}) <= sequence;
      },
    );
  } catch (error) {
    if (isVoid()) return false;
    console.warn('The conversation could not be cut:', error);
    showError(failure ?? failureText(error));
    getMsgCache(chat.chatKey).getState().addOrUpdateMessages(removed.flatMap(withoutWaiting));
    isCut = false;
  }
  if (isVoid()) return false;
  // A page that came meanwhile may be older than the cut, and that may be done although nobody could tell.
  void lookAgain(async () => !!(await reloadHistory(chat)));
  return isCut;
}
