import { editMessage, editStoryMessage } from '#/chatdata/chatApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { isLocal } from '#/chatdata/state/mergeMessages';
import type { ChatMessage } from '#/chatdata/types';

/** Gives a message another text, on the service and then in the chat. One that was not sent is only there. */
export async function editMessageText(chatKey: string, id: string, content: string): Promise<void> {
  const { messages, changeMessage } = getMsgCache(chatKey).getState();
  const row = messages[id];
  if (!row) return;
  const save = getChatPreloadCache(chatKey).getState().isStory ? editStoryMessage : editMessage;
  if (!isLocal(row)) {
    await save({
      character_id: chatKey,
      sequence: String(row.sequence),
      sender_type: String(row.sender_type),
      content,
    });
  }
  changeMessage(id, (saved) => withText(saved, content));
}

/** Of a reply with several versions, the service knows the last one: the edited one takes that place. */
function withText(row: ChatMessage, content: string): ChatMessage {
  const { retellHistory, currentRetellIndex } = row;
  const version = retellHistory?.[currentRetellIndex ?? -1];
  if (!version) return { ...row, content };
  const others = retellHistory!.filter((other) => other !== version);
  return {
    ...row,
    content,
    retellHistory: [...others, { ...version, content }],
    currentRetellIndex: others.length,
  };
}
