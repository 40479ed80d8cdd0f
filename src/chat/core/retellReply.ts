import { callsOf } from './callsOf';
import { getMsgCache } from './getMsgCache';
import { reportFailure } from './reportFailure';
import type { Chat, ChatReply } from './types';

/** Has the service tell a reply anew. All its versions stay on the row, and the new one is shown. */
export async function retellReply(chat: Chat, key: string): Promise<ChatReply | undefined> {
  const { messages, addOrUpdateMessages } = getMsgCache(chat.chatKey).getState();
  const row = { ...messages[key]!, id: key, status: undefined };
  const versions = row.retellHistory ?? [row];
  addOrUpdateMessages([{ ...row, content: '...', status: 'pending' }]);
  try {
    const reply = await callsOf(chat).retell(String(row.sequence));
    const retellHistory = [...versions, { ...reply.reply, type: 'message' as const }];
    addOrUpdateMessages([
      {
        sequence: row.sequence,
        ...reply.reply,
        id: key,
        retellHistory,
        currentRetellIndex: retellHistory.length - 1,
      },
    ]);
    return reply;
  } catch (error) {
    reportFailure('handleRetell error', error);
    addOrUpdateMessages([row]);
    return undefined;
  }
}
