import type { StoreApi } from 'zustand';
import { clearWithChats, clearWithFailedPage } from '#/stores/userData';

const CAPACITY = 10;
const LIFETIME_MS = 3_600_000;

/** The chats on screen, each with the number of those who hold it. */
const held = new Map<string, number>();

/** While a chat is held, its stores are neither too old nor too many. Gives the function that lets go. */
export function holdChat(chatKey: string): () => void {
  held.set(chatKey, (held.get(chatKey) ?? 0) + 1);
  return () => {
    const holders = held.get(chatKey)! - 1;
    if (holders > 0) held.set(chatKey, holders);
    else held.delete(chatKey);
  };
}

export const isChatHeld = (chatKey: string): boolean => held.has(chatKey);

const droppers = new Set<(chatKey: string) => void>();

/** Whoever asks for a store of this chat again gets a new one. */
export function dropChatStores(chatKey: string): void {
  for (const drop of droppers) drop(chatKey);
}

/** Whoever changes a chat has done it: that stays so, whatever a listener makes of it. */
function withSafeListeners<State>(store: StoreApi<State>): StoreApi<State> {
  const { subscribe } = store;
  store.subscribe = (listener) =>
    subscribe((now, before) => {
      try {
        listener(now, before);
      } catch (error) {
        console.error('A listener of a chat failed:', error);
      }
    });
  return store;
}

/**
 * One store for each chat, made when it is first asked for; the key is the id of the character or story. The
 * ones used last are kept for an hour, so that a chat that is opened again shows its content at once. A
 * dropped store stays usable by whoever still has it.
 */
export function createChatCache<State>(create: (chatKey: string) => StoreApi<State>) {
  /** The least recently used one comes first. */
  const entries = new Map<string, { store: StoreApi<State>; endsAt: number }>();

  droppers.add((chatKey) => entries.delete(chatKey));
  // Emptied and not dropped: a screen that is still there must not go on showing another user's chat.
  clearWithChats(() => {
    for (const [chatKey, { store }] of entries) {
      store.setState(store.getInitialState(), true);
      if (!held.has(chatKey)) entries.delete(chatKey);
    }
  });

  clearWithFailedPage(() => {
    for (const chatKey of entries.keys()) if (!held.has(chatKey)) entries.delete(chatKey);
  });

  function storeOf(chatKey: string): StoreApi<State> {
    let entry = entries.get(chatKey);
    if (!entry || (entry.endsAt <= Date.now() && !held.has(chatKey)))
      entry = { store: withSafeListeners(create(chatKey)), endsAt: 0 };
    entry.endsAt = Date.now() + LIFETIME_MS;
    entries.delete(chatKey);
    for (const key of entries.keys()) {
      if (entries.size < CAPACITY) break;
      if (!held.has(key)) entries.delete(key);
    }
    entries.set(chatKey, entry);
    return entry.store;
  }
  const changeAll = (state: Partial<State>) => {
    for (const { store } of entries.values()) store.setState(state);
  };
  return Object.assign(storeOf, { changeAll });
}
