import { mutate, unload } from 'swr';
import { cache, revalidateEvents, SWRGlobalState } from 'swr/_internal';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { onReturn } from '#/platform/device/onReturn';
import { useAuthStore } from '#/stores/useAuthStore';
import { clearWithFailedPage } from '#/stores/userData';
import { useUserStore } from '#/stores/useUserStore';

/**
 * The answers that screens keep were given to one user. They go when the user does, and what is on screen is
 * fetched again for the next one.
 */
useUserStore.subscribe(({ userId }, previous) => {
  if (userId === previous.userId) return;
  // A restored session was there before its user was known: the answers are theirs.
  const isRestored = !previous.userId && !useAuthStore.getState().authReady;
  if (!isRestored) unload({ revalidate: !!userId });
});

/**
 * The screens' listeners by request. The cache knows only a browser's signs that the user is back. It takes others
 * only together with a store of one's own, which `mutate`, `preload` and `unload` would not reach.
 */
const listeners = () => Object.entries(SWRGlobalState.get(cache)![0]);

/** A screen may show nothing but its failure, and must not do so once there is a way to the service again. */
export function askForWhatFailed(): void {
  for (const [request, [first]] of listeners()) {
    if (cache.get(request)?.error) first?.(revalidateEvents.ERROR_REVALIDATE_EVENT, { dedupe: true });
  }
  AppEventEmitter.emit('ASK_FOR_WHAT_FAILED');
}

/** Listeners of a page that has failed are gone by then; other pages keep what they show. */
clearWithFailedPage(() => {
  const shown = new Set(listeners().flatMap(([request, { length }]) => (length > 0 ? [request] : [])));
  for (const request of [...cache.keys()]) if (!shown.has(request)) mutate(request, undefined);
});

/** For a request that nobody will make again, such as one for a feed that has started anew. */
export function forgetRequests(naming: string): void {
  for (const request of [...cache.keys()]) if (request.includes(naming)) cache.delete(request);
}

onReturn(() => {
  // Each request's `revalidateOnFocus` holds.
  for (const [, [first]] of listeners()) first?.(revalidateEvents.FOCUS_EVENT);
  askForWhatFailed();
});

// Whoever had to sign in again finds the pages that were refused.
useAuthStore.subscribe(({ loginModalOpen }, previous) => {
  if (previous.loginModalOpen && !loginModalOpen) askForWhatFailed();
});
