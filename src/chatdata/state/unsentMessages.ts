import type { PendingRichtextMessage } from '#/chatdata/richtextTypes';
import type { ChatMessage } from '#/chatdata/types';
import { isRecord } from '#/lib/shapes';
import { clearWithAuthor } from '#/stores/userData';
import { PersistLRU } from './PersistLRU';

/** By chat, what the user said and the service may not have: it outlives the app, to be sent again. */
class UnsentMessages<Message extends { id?: string }> extends PersistLRU<Message[]> {
  constructor(storageKey: string) {
    super(storageKey, 100, (messages) => Array.isArray(messages) && messages.every(isRecord));
    clearWithAuthor(() => this.clear());
  }

  /** What this chat never held waits in another tab of the browser. */
  keep(chatKey: string, own: Message[], wasHeld: (message: Message) => boolean): void {
    const known = this.getItem(chatKey) ?? [];
    const unsent = [...known.filter((message) => !wasHeld(message)), ...own];
    if (unsent.length === known.length && unsent.every((message) => known.includes(message))) return;
    if (unsent.length > 0) this.setItem(chatKey, unsent);
    else this.removeItem(chatKey);
  }
}

export const unsentLru = new UnsentMessages<ChatMessage>('chat_unsent_lru');

/** In chats that are written in HTML. */
export const unsentRichtextLru = new UnsentMessages<PendingRichtextMessage>('chat_unsent_html_lru');
