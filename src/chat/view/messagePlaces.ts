import type { MessageStoreState } from '#/chatdata/state/getMsgCache';
import { isChatMediaMessage, isDialog } from '#/chatdata/state/messageKinds';
import type { ChatMessage } from '#/chatdata/types';

type Rows = Pick<MessageStoreState, 'messages' | 'messageIds'>;

/** What was not sent, or could not be made, comes after nothing: the conversation stands where it stood. */
const isSaid = (row?: ChatMessage): boolean => isDialog(row) && row?.status !== 'failed';

/** The newest row that is no reward card. */
export const newestDialogId = ({ messages, messageIds }: Rows): string | undefined =>
  messageIds.find((id) => isSaid(messages[id])) ?? messageIds[0];

/** The row that carries the controls of the newest reply: pictures and videos leave them where they are. */
export const newestTextId = ({ messages, messageIds }: Rows): string | undefined =>
  messageIds.find((id) => isSaid(messages[id]) && !isChatMediaMessage(messages[id]));
