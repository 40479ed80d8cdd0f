import { callsOf } from '#/chatdata/callsOf';
import { begunChats } from '#/chatdata/state/begunChats';
import { removeChatDraft } from '#/chatdata/state/chatDrafts';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { GREETING_KEY, sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { sendOnce } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { dropLoads, reloadHistory } from './chatHistoryPages';
import { loadFeedback } from './loadFeedback';
import { failureText, showError } from './reportFailure';

/** Takes the messages after this one from the device; gives what it took. */
export function trimMessagesAfterSequence(chatKey: string, sequence: number): ChatMessage[] {
  const { messages, deleteMessages } = getMsgCache(chatKey).getState();
  const later = Object.entries(messages).filter(([, row]) => sequenceNumber(row) > sequence);
  deleteMessages(later.map(([key]) => key));
  return later.map(([, row]) => row);
}

/** The conversation was exchanged for another one while the service was asked. */
type IsVoid = () => boolean;

/** Goes back to a message. */
export async function cutConversation(chat: Chat, row: ChatMessage, isVoid: IsVoid): Promise<void> {
  const sequence = sequenceNumber(row);
  if (!(await cutAfter(chat, sequence, isVoid)) || row.sender_type !== callsOf(chat).partner) return;
  await loadFeedback(chat, sequence).catch((error) =>
    console.warn('Failed to fetch feedback after backtrack', error),
  );
}

/** Goes back to the greeting, as if nothing had ever been said. */
export async function resetConversation(chat: Chat, isVoid: IsVoid): Promise<void> {
  if (!(await cutAfter(chat, Number(GREETING_KEY), isVoid, i18n.t('Failed to reset')))) return;
  removeChatDraft(chat.chatKey);
  AppEventEmitter.emit('setInputMessage', '');
  getChatPreloadCache(chat.chatKey).getState().clearInspirationData();
  begunChats.removeItem(chat.chatKey);
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  await reloadHistory(chat).catch(() => {});
}

/** Cuts the conversation here and on the service; gives whether that was done. */
async function cutAfter(chat: Chat, sequence: number, isVoid: IsVoid, failure?: string): Promise<boolean> {
  // A page that was asked for before would bring them back.
  const cutHere = () => {
    dropLoads(chat);
    return trimMessagesAfterSequence(chat.chatKey, sequence);
  };
  const removed = cutHere();
  try {
    await sendOnce(`cut ${chat.chatKey} after ${sequence}`, () => callsOf(chat).backtrack(String(sequence)));
  } catch (error) {
    if (isVoid()) return false;
    console.warn('The conversation could not be cut:', error);
    showError(failure ?? failureText(error));
    getMsgCache(chat.chatKey).getState().addOrUpdateMessages(removed);
    // It may be cut all the same, if nobody could tell.
    await reloadHistory(chat).catch(() => {});
    return false;
  }
  if (isVoid()) return false;
  cutHere();
  getChatPreloadCache(chat.chatKey).getState().setLastMessageFeedback(null);
  return true;
}
