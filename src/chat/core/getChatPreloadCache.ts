import { create, type StoreApi, type UseBoundStore } from 'zustand';

/** What is known of a conversation before its first page arrives. */
interface ChatPreload {
  /** 1 is a single character, 2 one of several in a story. */
  characterType: number;
}

type ChatPreloadStore = UseBoundStore<StoreApi<ChatPreload>>;

const CAPACITY = 10;
const LIFETIME_MS = 3_600_000;

/** The least recently used one comes first. */
const cache = new Map<string, { store: ChatPreloadStore; endsAt: number }>();

/** The state container of one character or story; a dropped one stays usable by whoever holds it. */
export function getChatPreloadCache(id: string): ChatPreloadStore {
  let entry = cache.get(id);
  cache.delete(id);
  if (!entry || entry.endsAt <= Date.now()) {
    entry = { store: create<ChatPreload>()(() => ({ characterType: 1 })), endsAt: Date.now() + LIFETIME_MS };
  }
  cache.set(id, entry);
  if (cache.size > CAPACITY) cache.delete(cache.keys().next().value!);
  return entry.store;
}
