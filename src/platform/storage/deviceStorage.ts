import { createJSONStorage, type StateStorage } from 'zustand/middleware';
import { keyValueStore } from './keyValueStore';
import { secureStore } from './secureStore';

const plain: StateStorage = {
  getItem: (name) => keyValueStore.getString(name) ?? null,
  setItem: (name, value) => keyValueStore.set(name, value),
  removeItem: (name) => keyValueStore.remove(name),
};

const secure: StateStorage<Promise<void>> = {
  getItem: (name) => secureStore.get(name),
  setItem: (name, value) =>
    secureStore.set(name, value).catch((error) => console.warn(`Could not store "${name}":`, error)),
  removeItem: (name) => secureStore.remove(name),
};

/** Where persisted stores live: read at once when the store is created. */
export const deviceStorage = createJSONStorage(() => plain);

/** The same in secure storage, which answers later. */
export const secureDeviceStorage = createJSONStorage(() => secure);
