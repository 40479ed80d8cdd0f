import type { MessageStoreState } from '#/chatdata/state/getMsgCache';
import { isChatMediaMessage, isDialog } from '#/chatdata/state/messageKinds';

type Rows = Pick<MessageStoreState, 'messages' | 'messageIds'>;

/** The newest row that is no reward card. */
export const newestDialogId = ({ messages, messageIds }: Rows): string | undefined =>
  messageIds.find((id) => isDialog(messages[id])) ?? messageIds[0];

/** The row that carries the controls of the newest reply: pictures and videos leave them where they are. */
export const newestTextId = ({ messages, messageIds }: Rows): string | undefined =>
  messageIds.find((id) => isDialog(messages[id]) && !isChatMediaMessage(messages[id]));
