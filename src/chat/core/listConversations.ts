import { saveAndRestartChatGetList } from '#/chatdata/chatApi';
import type { SavedConversation } from '#/chatdata/types';
import { recordsOf } from '#/lib/shapes';

/** All conversations with a character; the open one comes first. */
export async function listConversations(characterId: string): Promise<SavedConversation[]> {
  const { active_conversation, saved_conversations } = await saveAndRestartChatGetList(characterId);
  return recordsOf([active_conversation, ...recordsOf(saved_conversations)], 'conversation_id');
}
