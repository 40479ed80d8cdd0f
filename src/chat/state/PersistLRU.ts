import { keyValueStore } from '#/platform/keyValueStore';

/** A map that keeps the entries used last, and writes itself to the device on every change. */
export class PersistLRU<Value> {
  /** The least recently used one comes first. */
  private lruCache = new Map<string, Value>();

  constructor(
    private readonly storageKey: string,
    private readonly max: number,
  ) {
    try {
      const stored = keyValueStore.getString(storageKey);
      if (stored) this.lruCache = new Map(JSON.parse(stored));
    } catch (error) {
      console.warn('Failed to load cached data:', error);
    }
  }

  getItem(key: string): Value | undefined {
    const value = this.lruCache.get(key);
    if (value !== undefined) this.use(key, value);
    return value;
  }

  keys(): string[] {
    return [...this.lruCache.keys()];
  }

  setItem(key: string, value: Value): void {
    this.use(key, value);
    if (this.lruCache.size > this.max) this.lruCache.delete(this.lruCache.keys().next().value!);
    this.save();
  }

  removeItem(key: string): void {
    this.lruCache.delete(key);
    this.save();
  }

  clear(): void {
    this.lruCache.clear();
    this.save();
  }

  private use(key: string, value: Value): void {
    this.lruCache.delete(key);
    this.lruCache.set(key, value);
  }

  private save(): void {
    try {
      keyValueStore.set(this.storageKey, JSON.stringify([...this.lruCache]));
    } catch (error) {
      console.warn('Failed to save cached data:', error);
    }
  }
}
