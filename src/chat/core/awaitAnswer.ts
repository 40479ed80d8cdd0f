import { getMsgCache, type MessageStoreState } from '#/chatdata/state/getMsgCache';
import { isConfirmed } from '#/chatdata/state/mergeMessages';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { reloadHistory } from './chatHistoryPages';

const PAUSES_MS = [1000, 2000, 4000, 8000, 16_000];

const isOnItsWay = (row: ChatMessage): boolean => row.status === 'pending' && row.sender_type === 'user';

/** The user's newest message is on its way, or the service has it, and not yet the answer. */
export const isUnanswered = ({ messages, messageIds }: MessageStoreState): boolean =>
  messageIds.map((id) => messages[id]!).find((row) => isOnItsWay(row) || isConfirmed(row))?.sender_type ===
  'user';

/**
 * An answer goes to nobody when the chat was left before it came: the history is asked for it, as long as somebody
 * waits.
 */
export async function awaitAnswer(chat: Chat, isAwaited: () => boolean): Promise<void> {
  for (const pause of PAUSES_MS) {
    if (!isUnanswered(getMsgCache(chat.chatKey).getState())) return;
    await new Promise((resolve) => setTimeout(resolve, pause));
    if (!isAwaited()) return;
    await reloadHistory(chat).catch(() => {});
  }
}
