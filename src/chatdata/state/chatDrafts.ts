import { clearWithAuthor } from '#/stores/userData';
import { PersistLRU } from './PersistLRU';

/** What somebody typed into a chat and did not send. */
export interface ChatDraft {
  text: string;
  /** Unix milliseconds. */
  updatedAt: number;
}

/** Older releases kept the bare text. */
export const chatDraftLru = new PersistLRU<ChatDraft | string>(
  'chat_draft_lru',
  100,
  (draft) => typeof draft === 'string' || typeof draft.text === 'string',
);

clearWithAuthor(() => chatDraftLru.clear());

export function getChatDraft(chatKey: string): ChatDraft | undefined {
  const draft = chatDraftLru.getItem(chatKey);
  if (typeof draft !== 'string') return draft;
  return setChatDraft(chatKey, draft);
}

/** All of them, by the id of the character or story. */
export const getChatDrafts = (): Map<string, ChatDraft> =>
  new Map(chatDraftLru.keys().map((chatKey) => [chatKey, getChatDraft(chatKey)!]));

export function setChatDraft(chatKey: string, text: string): ChatDraft {
  const draft = { text, updatedAt: Date.now() };
  chatDraftLru.setItem(chatKey, draft);
  return draft;
}

export const removeChatDraft = (chatKey: string): void => chatDraftLru.removeItem(chatKey);
