import { type KeyValueStore, keyValueStore } from './keyValueStore';

/**
 * Reads JSON that the device has kept. `shape` makes of it what the caller can rely on (see `lib/shapes`); it is
 * given null where nothing, or no JSON, is stored.
 */
export function readStored<T>(
  key: string,
  shape: (claimed: T | null) => T,
  store: KeyValueStore = keyValueStore,
): T {
  try {
    return shape(JSON.parse(store.getString(key) || 'null'));
  } catch (error) {
    console.warn(`Could not read "${key}":`, error);
    return shape(null);
  }
}
