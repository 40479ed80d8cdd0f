import { entriesOf } from '#/lib/shapes';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';

/** A map that keeps the entries used last, and writes itself to the device on every change. */
export class PersistLRU<Value> {
  /** The least recently used one comes first. */
  private readonly lruCache: Map<string, Value>;

  constructor(
    private readonly storageKey: string,
    private readonly max: number,
    fits: (kept: Value) => boolean = () => true,
  ) {
    const isEntry = (entry: [string, Value]) => Array.isArray(entry) && entry[1] != null && fits(entry[1]);
    this.lruCache = new Map(readStored<[string, Value][]>(storageKey, (kept) => entriesOf(kept, isEntry)));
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
