import { runShared } from '#/lib/runShared';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { secureStore } from '#/platform/storage/secureStore';
import { useTokenStore } from './useTokenStore';

export const TOKEN_STORAGE_KEY = 'token-storage';

/** Stands while a token that should be gone may still be in secure storage. */
const DELETE_PENDING_KEY = 'token-delete-pending';

/** Once the secure copy has been read or written, memory knows better for the rest of the run. */
let memoryIsCurrent = false;
/** Writes go one after another, or a slow one would undo the next. */
let writing: Promise<void> = Promise.resolve();

/** The session token, or none when nobody is signed in. */
export async function readPersistedAuthToken(): Promise<string | null> {
  if (!useTokenStore.getState().token && !memoryIsCurrent) {
    await runShared('stored token', restoreToken);
  }
  return useTokenStore.getState().token || null;
}

/** Replaces the session token, or forgets the session; done once the secure copy is written or deleted. */
export function writePersistedAuthToken(token: string | null): Promise<void> {
  memoryIsCurrent = true;
  useTokenStore.getState().setToken(token || null);
  const written = writing.then(() => writeSecureCopy(token));
  writing = written.catch(() => {});
  return written;
}

async function writeSecureCopy(token: string | null): Promise<void> {
  if (token) {
    await secureStore.set(TOKEN_STORAGE_KEY, token);
  } else {
    keyValueStore.remove(TOKEN_STORAGE_KEY);
    keyValueStore.set(DELETE_PENDING_KEY, '1');
    await secureStore.remove(TOKEN_STORAGE_KEY);
  }
  keyValueStore.remove(TOKEN_STORAGE_KEY);
  keyValueStore.remove(DELETE_PENDING_KEY);
}

async function restoreToken(): Promise<void> {
  const logFailure = (error: unknown) => console.warn('Error moving token:', error);
  if (keyValueStore.getString(DELETE_PENDING_KEY)) {
    return writePersistedAuthToken(null).catch(logFailure);
  }
  // Older installs kept a plain copy, the newer of the two. It moves to the secure place, and nobody waits for that.
  const plain = keyValueStore.getString(TOKEN_STORAGE_KEY);
  if (plain) {
    writePersistedAuthToken(unwrapToken(plain)).catch(logFailure);
    return;
  }

  const stored = await secureStore.get(TOKEN_STORAGE_KEY);
  // A sign-in may have been faster.
  if (memoryIsCurrent) return;
  memoryIsCurrent = true;
  useTokenStore.getState().setToken(stored ? unwrapToken(stored) : null);
}

/** Older releases stored the token inside a JSON record. */
function unwrapToken(stored: string): string {
  try {
    const record = JSON.parse(stored);
    for (const token of [record?.state?.token, record?.token]) {
      if (typeof token === 'string') return token;
    }
  } catch {
    // The bare token.
  }
  return stored;
}
