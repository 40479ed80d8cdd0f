import { isChatMediaMessage, isDialog } from '#/chatdata/state/messageKinds';
import type { useChatStore } from '#/chatdata/state/useChatStore';
import type { ChatMessage } from '#/chatdata/types';

type Selection = Pick<
  ReturnType<typeof useChatStore.getState>,
  'isSelectionMode' | 'isSaveMemoryMode' | 'selectionType'
>;

/** Whether a message can be ticked for what the selection is made for. */
export function canSelectMessage(
  row: ChatMessage,
  isNewestText: boolean,
  { isSelectionMode, isSaveMemoryMode, selectionType }: Selection,
): boolean {
  const isText = row.content_type === 'text';
  if (!isSelectionMode || row.type !== 'message' || !isDialog(row)) return false;
  if ((isSaveMemoryMode || selectionType === 'generate') && !isText) return false;
  if (selectionType === 'startmsg') {
    return row.sender_type !== 'user' && !isChatMediaMessage(row) && !isNewestText;
  }
  return selectionType !== 'share' || !isChatMediaMessage(row);
}
