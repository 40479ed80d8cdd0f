import { useStore } from 'zustand';
import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
import { isConfirmed, sequenceNumber } from '#/chatdata/state/mergeMessages';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { historyOf, reloadHistory } from './chatHistoryPages';
import { useUntilAnswered } from './useUntilAnswered';

/** A recording whose words are still being recognised has not been sent after anything. */
const isOnItsWay = (row: ChatMessage): boolean =>
  row.status === 'pending' && row.sender_type === 'user' && row.sentAfter !== undefined;

/**
 * Since when the character has had the word: the user's newest message is on its way, or the service has it, and not
 * yet the answer; or one more reply was asked for.
 */
function unansweredSince({ messages, messageIds }: MessageStoreState, chat: Chat): number | undefined {
  const newest = messageIds.map((id) => messages[id]!).find((row) => isOnItsWay(row) || isConfirmed(row));
  if (newest?.sender_type === 'user') return newest.timestamp ?? 0;
  const { leftReply } = historyOf(chat).getState();
  return newest && sequenceNumber(newest) === leftReply?.after ? leftReply.since : undefined;
}

/** Asks the history for an answer that is still to come. Gives whether it can be expected soon. */
export function useAwaitedAnswer(chat: Chat, isAwaited: boolean): boolean {
  const messages = getMsgCache(chat.chatKey);
  const saidAt = useStore(messages, (state) => unansweredSince(state, chat));
  return useUntilAnswered(chat.chatKey, isAwaited ? saidAt : undefined, async () => {
    await (historyOf(chat).getState().load ?? reloadHistory(chat));
    return unansweredSince(messages.getState(), chat) === undefined;
  });
}
