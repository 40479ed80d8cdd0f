import { callsOf } from '#/chatdata/callsOf';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isLocal } from '#/chatdata/state/mergeMessages';
import { isSaid } from '#/chatdata/state/messageKinds';
import type { Chat } from '#/chatdata/types';
import { reportFailure } from './reportFailure';

/**
 * Before the conversation goes on, the version of the newest reply that is shown becomes the only one. The
 * service knows the last version as the reply: another choice is told to it.
 */
export async function checkAndCommitRetell(chat: Chat): Promise<void> {
  const { messages, messageIds, changeMessage } = getMsgCache(chat.chatKey).getState();
  const key = messageIds.find((id) => !isLocal(messages[id]!) && isSaid(messages[id]!));
  const row = key ? messages[key] : undefined;
  if (!key || row?.type !== 'message' || row.sender_type === 'user') return;
  const { retellHistory, currentRetellIndex } = row;
  if (!retellHistory?.length || currentRetellIndex === undefined) return;
  if (currentRetellIndex < retellHistory.length - 1) {
    await callsOf(chat)
      .edit(String(row.sequence), row.content)
      .catch((error) => reportFailure('Failed to commit retell selection via editMessage', error));
  }
  changeMessage(key, (now) => ({ ...now, retellHistory: undefined, currentRetellIndex: undefined }));
}
