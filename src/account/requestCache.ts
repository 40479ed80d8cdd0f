import { unload } from 'swr';
import { cache, revalidateEvents, SWRGlobalState } from 'swr/_internal';
import { onReturn } from '#/platform/device/onReturn';
import { useAuthStore } from '#/stores/useAuthStore';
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
 * The cache knows only a browser's signs that the user is back. It takes others only together with a store of
 * one's own, which `mutate`, `preload` and `unload` would not reach. Each request's `revalidateOnFocus` holds.
 */
onReturn(() => {
  const [listenersByKey] = SWRGlobalState.get(cache)!;
  for (const [first] of Object.values(listenersByKey)) first?.(revalidateEvents.FOCUS_EVENT);
});
