import type { ChatMessage } from '#/chat/api/types';
import { isChatMediaMessage, isDialog } from '#/chat/state/messageKinds';
import type { useChatStore } from '#/chat/state/useChatStore';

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
