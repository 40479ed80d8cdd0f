import { useStore } from 'zustand';
import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
import { isConfirmed } from '#/chatdata/state/mergeMessages';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { historyOf, reloadHistory } from './chatHistoryPages';
import { useUntilLoaded } from './useUntilLoaded';

/** A recording whose words are still being recognised has not been sent after anything. */
const isOnItsWay = (row: ChatMessage): boolean =>
  row.status === 'pending' && row.sender_type === 'user' && row.sentAfter !== undefined;

/** The user's newest message is on its way, or the service has it, and not yet the answer. */
const isUnanswered = ({ messages, messageIds }: MessageStoreState): boolean =>
  messageIds.map((id) => messages[id]!).find((row) => isOnItsWay(row) || isConfirmed(row))?.sender_type ===
  'user';

/**
 * An answer goes to nobody when the chat was left before it came: the history is asked for it. Gives whether it is
 * still to come.
 */
export function useAwaitedAnswer(chat: Chat, isAwaited: boolean): boolean {
  const messages = getMsgCache(chat.chatKey);
  const isComing = useStore(messages, isUnanswered) && isAwaited;
  useUntilLoaded(async () => {
    await (historyOf(chat).getState().load ?? reloadHistory(chat));
    if (isUnanswered(messages.getState())) throw new Error('The answer is still to come');
  }, isComing && chat.chatKey);
  return isComing;
}
