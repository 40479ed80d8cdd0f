import { useSessionStore } from '#/account/useSessionStore';
import { keptShort } from '#/lib/cutText';
import { logFailure } from '#/net/logFailure';
import { toForYouEntries } from '#/net/records';
import type { ForYouEntry } from '#/net/types';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';
import { clearWithFailedPage, clearWithUser } from '#/stores/userData';

const store = getKeyValueStore('for-you-cache');
const KEY = 'forYouListCache';

clearWithUser(() => store.clear());
clearWithFailedPage(() => store.clear());
// The app may be closed before Home is seen again, and begin with somebody who was just hidden.
useSessionStore.subscribe(({ blockTrigger }, before) => {
  if (blockTrigger !== before.blockTrigger) store.clear();
});

/** A few entries of the recommended feed, with which the next start begins before any request returns. */
const forYouListCache = {
  getCache: () => readStored(KEY, toForYouEntries, store),
  setCache(entries: ForYouEntry[]): void {
    try {
      store.set(KEY, JSON.stringify(entries, keptShort));
    } catch (error) {
      logFailure('Failed to save forYouListCache:', error);
    }
  },
};

export const useForYouListCache = () => forYouListCache;
