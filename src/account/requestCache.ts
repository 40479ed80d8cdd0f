import { unload } from 'swr';
import { useAuthStore } from './useAuthStore';
import { useUserStore } from './useUserStore';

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
