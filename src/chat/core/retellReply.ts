import { callsOf } from '#/chatdata/callsOf';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat, ChatReply } from '#/chatdata/types';
import { reloadHistory } from './chatHistoryPages';
import { lookAgain } from './lookAgain';
import { reportFailure, wasRefused } from './reportFailure';

/** Has the service tell a reply anew. All its versions stay on the row, and the new one is shown. */
export async function retellReply(
  chat: Chat,
  key: string,
  isVoid: () => boolean,
): Promise<ChatReply | undefined> {
  const { messages, changeMessage } = getMsgCache(chat.chatKey).getState();
  const row = messages[key]!;
  const versions = row.retellHistory ?? [row];
  changeMessage(key, () => ({ ...row, content: '...', status: 'pending' }));
  let mayCome = false;
  const reply = await callsOf(chat)
    .retell(String(row.sequence))
    .catch((error) => {
      reportFailure('handleRetell error', error);
      mayCome = !wasRefused(error);
    });
  if (reply && !isVoid()) {
    const version = { sequence: row.sequence, ...reply.reply, type: 'message' as const };
    const retellHistory = [...versions, version];
    changeMessage(key, () => ({ ...version, retellHistory, currentRetellIndex: versions.length }));
    return reply;
  }
  const before = { ...row, retellHistory: versions, currentRetellIndex: row.currentRetellIndex ?? 0 };
  changeMessage(key, ({ status }) => (status === 'pending' ? before : undefined));
  // Whoever had read it to its end finds themselves there, where they can try again.
  if (!isVoid()) getChatStreamingCache(chat.chatKey).getState().ask();
  // When only the answer was lost, the service has a new version, or will have it, and it is paid for.
  if (mayCome && !isVoid()) {
    void lookAgain(async () => {
      await reloadHistory(chat);
      const now = getMsgCache(chat.chatKey).getState().messages[key];
      return now?.retellHistory?.length !== versions.length;
    });
  }
  return undefined;
}
