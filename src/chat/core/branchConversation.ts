import { saveAndRestartChatCreate } from '#/chatdata/chatApi';
import { removeChatDraft } from '#/chatdata/state/chatDrafts';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { lastConfirmed, sequenceNumber } from '#/chatdata/state/mergeMessages';
import { normalizeHistoryMessages } from '#/chatdata/state/normalizeHistoryMessages';
import type { Chat, HistoryRecord, SavedConversation } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import { recordsOf } from '#/lib/shapes';
import { addOnce } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { dropLoads } from './chatHistoryPages';
import { trimMessagesAfterSequence } from './cutConversation';
import { listConversations } from './listConversations';

/** The service keeps conversations by name, and people see it: it is "Default" in their language. */
const conversationNames: Record<string, string> = {
  ja: 'デフォルト',
  'zh-tw': '默認',
  es: 'Predeterminado',
  fr: 'Défaut',
  de: 'Standard',
  it: 'Predefinito',
  ko: '기본',
  ru: 'По умолчанию',
  pt: 'Padrão',
  zh: '默认',
};

/** Begins a new conversation with everything up to a message. The service keeps the old one. */
export async function branchConversation(chat: Chat, sequence: string): Promise<void> {
  const { chatKey } = chat;
  const name = conversationNames[i18n.language] ?? 'Default';
  const { initial_messages } = await addOnce<
    Partial<SavedConversation & { initial_messages: HistoryRecord[] }>
  >({
    name: `branch ${chatKey} from ${sequence} of ${lastConfirmed(getMsgCache(chatKey).getState().messages)}`,
    call: () => saveAndRestartChatCreate(chatKey, sequence, name),
    list: () => listConversations(chatKey),
    idOf: ({ conversation_id }) => conversation_id,
  });

  dropLoads(chat);
  trimMessagesAfterSequence(chatKey, Number(sequence));
  const kept = recordsOf(initial_messages).filter((record) => sequenceNumber(record) <= Number(sequence));
  getMsgCache(chatKey).getState().addOrUpdateMessages(normalizeHistoryMessages(kept));
  leaveConversation(chatKey);
}

/** Forgets what belonged to the conversation that was put away, and tells those who show it. */
export function leaveConversation(chatKey: string): void {
  const profile = getChatPreloadCache(chatKey).getState();
  profile.clearInspirationData();
  profile.setLastMessageFeedback(null);
  profile.setLatestMedia(null, null, null, null, null, null);
  AppEventEmitter.emit('RELATIONSHIP_STATS_REFRESH', { characterId: chatKey });
  AppEventEmitter.emit('CHATTED_LIST_REFRESH');
  removeChatDraft(chatKey);
  AppEventEmitter.emit('setInputMessage', { characterId: chatKey, text: '' });
}
