import { chatRichtextHistory } from '#/chat/richtext/richtextApi';
import { type ChatSearchRequest, saveAndRestartChatGetList, searchChatHistory } from '#/chatdata/chatApi';
import type { Chat, ChatSearchHit } from '#/chatdata/types';
import { recordsOf } from '#/lib/shapes';
import { logFailure } from '#/net/logFailure';

/** The part of a chat that is searched. */
export type ChatSearchScope = Omit<ChatSearchRequest, 'query' | 'last_sequence'>;

export interface Found {
  hits: ChatSearchHit[];
  total: number;
}

/** The conversation that the chat shows; its main line where the service doesn't tell. */
export async function resolveScope(chat: Chat, isRich: boolean, language: string): Promise<ChatSearchScope> {
  if (chat.isStory) return { chat_mode: 'story', story_id: chat.chatKey };
  const character_id = chat.chatKey;
  try {
    if (isRich) {
      const request = { character_id, sequence: '0', size: 1, language_code: language };
      const { conversation_id } = await chatRichtextHistory(request);
      if (!conversation_id) throw new Error('Missing conversation_id for rich search');
      return { chat_mode: 'rich', character_id, conversation_id };
    }
    const { active_conversation: active } = await saveAndRestartChatGetList(character_id);
    if (active?.conversation_id && !active.is_root_conversation) {
      return { chat_mode: 'conversation', character_id, conversation_id: active.conversation_id };
    }
  } catch (error) {
    logFailure('Resolve chat search scope failed:', error);
  }
  return { chat_mode: 'root', character_id };
}

/** Asks for one page after the other, and tells after each what has been found so far. */
export async function searchMessages(
  scope: ChatSearchScope,
  query: string,
  signal: AbortSignal,
  onFound: (found: Found) => void,
): Promise<void> {
  let hits: ChatSearchHit[] = [];
  let cursor = 0;
  for (;;) {
    const page = await searchChatHistory({ ...scope, query, ...(cursor > 0 && { last_sequence: cursor }) });
    if (signal.aborted) return;
    hits = [...hits, ...recordsOf(page.items, 'sequence', 'content')];
    onFound({ hits, total: Number(page.total) || 0 });
    const next = Number(page.next_cursor);
    if (!page.has_more || !Number.isFinite(next) || next <= cursor) return;
    cursor = next;
  }
}
