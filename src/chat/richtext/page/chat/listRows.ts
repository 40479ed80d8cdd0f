import type { DomSnapshotData } from '#/chat/richtext/protocol';
import type { RichtextMessage } from '#/chat/richtext/types';

export type ListRow = { key: string } & (
  | { kind: 'anchor' | 'tagline' | 'waiting' | 'streaming' }
  | { kind: 'message'; message: RichtextMessage }
);

const greetingOf = (content: string): RichtextMessage => ({
  sequence: '0',
  sender_type: 'character',
  receiver_type: 'user',
  content,
  content_type: 'text',
  timestamp: Math.floor(Date.now() / 1000),
  type: 'message',
});

/** What the list shows, from the top. A row keeps its key while others come and go around it. */
export function listRows(chat: DomSnapshotData): ListRow[] {
  const rows: ListRow[] = [{ key: 'anchor', kind: 'anchor' }];
  if (chat.isLoadedAllHistory) {
    if (chat.introduction) rows.push({ key: 'virtual-system', kind: 'tagline' });
  } else if (!chat.hasUser && chat.greeting) {
    rows.push({ key: '0', kind: 'message', message: greetingOf(chat.greeting) });
  }

  const isReplying = chat.isWaitingForFirstChunk || !!chat.streamingContent;
  const retold = isReplying && chat.currentAction === 'retell' ? chat.retellTargetSequence : null;
  for (const message of chat.chatList) {
    if (message.sequence !== retold) rows.push({ key: message.sequence, kind: 'message', message });
  }
  for (const message of chat.pendingChatList)
    rows.push({ key: `pending-${message.id}`, kind: 'message', message });

  if (chat.isWaitingForFirstChunk || chat.isPreparingAction)
    rows.push({ key: 'waiting-loading', kind: 'waiting' });
  else if (chat.streamingContent) rows.push({ key: 'streaming-message', kind: 'streaming' });
  return rows;
}
