import { callsOf } from '#/chatdata/callsOf';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat, ChatReply } from '#/chatdata/types';
import { ApiResponseError } from '#/net/apiResponse';
import { reloadHistory } from './chatHistoryPages';
import { reportFailure } from './reportFailure';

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
  const putBack = () => {
    const before = { ...row, retellHistory: versions, currentRetellIndex: row.currentRetellIndex ?? 0 };
    changeMessage(key, ({ status }) => (status === 'pending' ? before : undefined));
  };
  try {
    const reply = await callsOf(chat).retell(String(row.sequence));
    if (isVoid()) {
      putBack();
      return undefined;
    }
    const version = { sequence: row.sequence, ...reply.reply, type: 'message' as const };
    const retellHistory = [...versions, version];
    changeMessage(key, () => ({ ...version, retellHistory, currentRetellIndex: versions.length }));
    return reply;
  } catch (error) {
    reportFailure('handleRetell error', error);
    putBack();
    // When only the answer was lost, the service has a new version, and it is paid for.
    if (!(error instanceof ApiResponseError)) void reloadHistory(chat).catch(() => {});
    return undefined;
  }
}
