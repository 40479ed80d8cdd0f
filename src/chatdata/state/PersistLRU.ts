import { entriesOf } from '#/lib/shapes';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';

/**
 * A map that keeps the entries used last, and writes itself to the device on every change. Another tab of the browser
 * may do so too: each looks at what is stored first.
 */
export class PersistLRU<Value> {
  /** The least recently used one comes first. */
  private lruCache = new Map<string, Value>();
  /** What `lruCache` was read from or written as. */
  private stored?: string;

  constructor(
    private readonly storageKey: string,
    private readonly max: number,
    private readonly fits: (kept: Value) => boolean = () => true,
  ) {}

  getItem(key: string): Value | undefined {
    const value = this.entries().get(key);
    if (value !== undefined) this.use(key, value);
    return value;
  }

  keys(): string[] {
    return [...this.entries().keys()];
  }

  setItem(key: string, value: Value): void {
    this.entries();
    this.use(key, value);
    if (this.lruCache.size > this.max) this.lruCache.delete(this.lruCache.keys().next().value!);
    this.save();
  }

  removeItem(key: string): void {
    this.entries().delete(key);
    this.save();
  }

  clear(): void {
    this.lruCache.clear();
    this.save();
  }

  private entries(): Map<string, Value> {
    const stored = keyValueStore.getString(this.storageKey);
    if (stored !== this.stored) {
      const isEntry = (entry: [string, Value]) =>
        Array.isArray(entry) && entry[1] != null && this.fits(entry[1]);
      this.lruCache = new Map(
        readStored<[string, Value][]>(this.storageKey, (kept) => entriesOf(kept, isEntry)),
      );
      this.stored = stored;
    }
    return this.lruCache;
  }

  private use(key: string, value: Value): void {
    this.lruCache.delete(key);
    this.lruCache.set(key, value);
  }

  private save(): void {
    try {
      keyValueStore.set(this.storageKey, JSON.stringify([...this.lruCache]));
      this.stored = keyValueStore.getString(this.storageKey);
    } catch (error) {
      console.warn('Failed to save cached data:', error);
    }
  }
}
