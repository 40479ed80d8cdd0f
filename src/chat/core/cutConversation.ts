import { callsOf } from '#/chatdata/callsOf';
import { begunChats } from '#/chatdata/state/begunChats';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { GREETING_KEY, isLocal, sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { ApiResponseError } from '#/net/apiResponse';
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
  const isCut = await cutAfter(chat, sequence, isVoid, (error) => {
    console.warn('Backtrack failed', error);
    showError(failureText(error));
  });
  if (!isCut || row.sender_type !== callsOf(chat).partner) return;
  await loadFeedback(chat, sequence).catch((error) =>
    console.warn('Failed to fetch feedback after backtrack', error),
  );
}

/** Goes back to the greeting, as if nothing had ever been said. */
export async function resetConversation(chat: Chat, isVoid: IsVoid): Promise<void> {
  AppEventEmitter.emit('setInputMessage', '');
  getChatPreloadCache(chat.chatKey).getState().clearInspirationData();
  const isCut = await cutAfter(chat, Number(GREETING_KEY), isVoid, (error) => {
    console.warn('Reset OC failed', error);
    showError(i18n.t('Failed to reset'));
  });
  if (!isCut) return;
  begunChats.removeItem(chat.chatKey);
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  await reloadHistory(chat).catch(() => {});
}

/** Cuts the conversation here and on the service; gives whether that was done. */
async function cutAfter(
  chat: Chat,
  sequence: number,
  isVoid: IsVoid,
  tellFailure: (error: unknown) => void,
): Promise<boolean> {
  const removed = trimMessagesAfterSequence(chat.chatKey, sequence);
  try {
    await callsOf(chat).backtrack(String(sequence));
  } catch (error) {
    if (isVoid()) return false;
    tellFailure(error);
    await bringBack(chat, removed, error instanceof ApiResponseError);
    return false;
  }
  if (isVoid()) return false;
  // A page that was asked for before may have brought some of them back, or be about to.
  dropLoads(chat);
  trimMessagesAfterSequence(chat.chatKey, sequence);
  getChatPreloadCache(chat.chatKey).getState().setLastMessageFeedback(null);
  return true;
}

/** Unless the service has refused, it may have cut the conversation all the same: its newest message tells. */
async function bringBack(chat: Chat, removed: ChatMessage[], isRefused: boolean): Promise<void> {
  const { addOrUpdateMessages } = getMsgCache(chat.chatKey).getState();
  addOrUpdateMessages(isRefused ? removed : removed.filter(isLocal));
  const [page] = await reloadHistory(chat).catch(() => []);
  const newest = sequenceNumber(page?.at(-1) ?? {});
  addOrUpdateMessages(removed.filter((row) => !isLocal(row) && sequenceNumber(row) <= newest));
}
