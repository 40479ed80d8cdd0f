import { unload } from 'swr';
import { useUserStore } from './useUserStore';

/**
 * The answers that screens keep were given to one user. They go when the user does, and what is on screen is
 * fetched again for the next one.
 */
useUserStore.subscribe(({ userId }, previous) => {
  if (userId !== previous.userId) unload({ revalidate: !!userId });
});
