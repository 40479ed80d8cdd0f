import { callsOf } from '#/chat/api/callsOf';
import type { Chat, ChatMessage } from '#/chat/api/types';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { getMsgCache } from '#/chat/state/getMsgCache';
import { isLocal, sequenceNumber } from '#/chat/state/mergeMessages';
import { ApiResponseError } from '#/net/apiResponse';
import { dropLoad, reloadHistory } from './chatHistoryPages';
import { loadFeedback } from './loadFeedback';
import { failureText, showError } from './reportFailure';

/** Takes the messages after this one from the device; gives what it took. */
export function trimMessagesAfterSequence(chatKey: string, sequence: number): ChatMessage[] {
  const { messages, deleteMessages } = getMsgCache(chatKey).getState();
  const later = Object.entries(messages).filter(([, row]) => sequenceNumber(row) > sequence);
  deleteMessages(later.map(([key]) => key));
  return later.map(([, row]) => row);
}

/** Cuts the conversation after a message, here and on the service. */
export async function cutConversation(
  chat: Chat,
  row: ChatMessage,
  /** The conversation was exchanged for another one while the service was asked. */
  isVoid: () => boolean,
): Promise<void> {
  const sequence = sequenceNumber(row);
  const removed = trimMessagesAfterSequence(chat.chatKey, sequence);
  try {
    await callsOf(chat).backtrack(String(sequence));
  } catch (error) {
    console.warn('Backtrack failed', error);
    if (isVoid()) return;
    showError(failureText(error));
    await bringBack(chat, removed, error instanceof ApiResponseError);
    return;
  }
  if (isVoid()) return;
  // A page that was asked for before may have brought some of them back, or be about to.
  dropLoad(chat);
  trimMessagesAfterSequence(chat.chatKey, sequence);

  getChatPreloadCache(chat.chatKey).getState().setLastMessageFeedback(null);
  if (row.sender_type !== callsOf(chat).partner) return;
  await loadFeedback(chat, sequence).catch((error) =>
    console.warn('Failed to fetch feedback after backtrack', error),
  );
}

/** Unless the service has refused, it may have cut the conversation all the same: its newest message tells. */
async function bringBack(chat: Chat, removed: ChatMessage[], isRefused: boolean): Promise<void> {
  const { addOrUpdateMessages } = getMsgCache(chat.chatKey).getState();
  addOrUpdateMessages(isRefused ? removed : removed.filter(isLocal));
  const [page] = await reloadHistory(chat).catch(() => []);
  const newest = sequenceNumber(page?.at(-1) ?? {});
  addOrUpdateMessages(removed.filter((row) => !isLocal(row) && sequenceNumber(row) <= newest));
}
