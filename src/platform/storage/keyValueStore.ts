import { createMMKV } from 'react-native-mmkv';

/** Small texts kept on the device, read and written at once. */
export interface KeyValueStore {
  getString(key: string): string | undefined;
  set(key: string, value: string): void;
  remove(key: string): void;
  getAllKeys(): string[];
  clear(): void;
}

function open(id?: string): KeyValueStore {
  const store = createMMKV(id ? { id } : undefined);
  return {
    getString: (key) => store.getString(key),
    set: (key, value) => {
      try {
        store.set(key, value);
      } catch (error) {
        // A full store must not stop the app: what did not fit is fetched or asked for again.
        console.warn(`Could not store "${key}":`, error);
      }
    },
    remove: (key) => {
      store.remove(key);
    },
    getAllKeys: () => store.getAllKeys(),
    clear: () => store.clearAll(),
  };
}

const named = new Map<string, KeyValueStore>();

/** A store of its own under a name; keys of different stores never meet. */
export function getKeyValueStore(name: string): KeyValueStore {
  let store = named.get(name);
  if (!store) {
    store = open(name);
    named.set(name, store);
  }
  return store;
}

/** The store that most of the app uses. */
export const keyValueStore = open();
