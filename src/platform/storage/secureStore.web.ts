/**
 * A browser has no secure storage. What it can do: a key that no script can read out, kept by the browser
 * itself, seals every value. Where even that is missing (a page without https), secrets live in memory.
 */
type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };

const KEY_NAME = 'sealing key';
const memory = new Map<string, string>();
let opened: Promise<IDBDatabase> | undefined;
let sealingKey: Promise<CryptoKey> | undefined;

const canSeal = () => typeof indexedDB !== 'undefined' && globalThis.crypto?.subtle !== undefined;

function settle<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

function openStore(): Promise<IDBDatabase> {
  opened ??= (() => {
    const request = indexedDB.open('wexly-secure', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('values');
    return settle(request);
  })();
  opened.catch(() => {
    opened = undefined;
  });
  return opened;
}

async function values(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  return (await openStore()).transaction('values', mode).objectStore('values');
}

async function findKey(): Promise<CryptoKey> {
  const found = await settle<CryptoKey | undefined>((await values('readonly')).get(KEY_NAME));
  if (found) return found;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have been faster; its key stands.
  const store = await values('readwrite');
  const rival = await settle<CryptoKey | undefined>(store.get(KEY_NAME));
  if (rival) return rival;
  await settle(store.put(made, KEY_NAME));
  return made;
}

function getKey(): Promise<CryptoKey> {
  sealingKey ??= findKey();
  sealingKey.catch(() => {
    sealingKey = undefined;
  });
  return sealingKey;
}

export const secureStore = {
  async get(name: string): Promise<string | null> {
    if (!canSeal()) return memory.get(name) ?? null;
    const sealed = await settle<Sealed | undefined>((await values('readonly')).get(`value ${name}`));
    if (!sealed) return null;
    const plain = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: sealed.iv },
      await getKey(),
      sealed.data,
    );
    return new TextDecoder().decode(plain);
  },

  async set(name: string, value: string): Promise<void> {
    if (!canSeal()) return void memory.set(name, value);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await getKey(),
      new TextEncoder().encode(value),
    );
    await settle((await values('readwrite')).put({ iv, data } satisfies Sealed, `value ${name}`));
  },

  async remove(name: string): Promise<void> {
    if (!canSeal()) return void memory.delete(name);
    await settle((await values('readwrite')).delete(`value ${name}`));
  },
};
