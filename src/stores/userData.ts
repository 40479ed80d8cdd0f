import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useUserStore } from './useUserStore';

const cleaners = new Set<() => void>();

/**
 * Whatever is kept for one user (caches, drafts, lists) names here how it is emptied. That happens when the
 * user signs out or another one signs in, so that nobody sees what belongs to somebody else. What is kept on
 * the device must be named in `keptForUser.ts` too.
 */
export function clearWithUser(empty: () => void): void {
  cleaners.add(empty);
}

const chatCleaners = new Set<() => void>();

/** As `clearWithUser`, for what is kept of the user's chats: that goes when they reset their account, too. */
export function clearWithChats(empty: () => void): void {
  clearWithUser(empty);
  chatCleaners.add(empty);
}

export function forgetChats(): void {
  for (const empty of chatCleaners) empty();
}

const wordCleaners = new Set<() => void>();

/**
 * As `clearWithChats`, for what the user wrote and the service may not have. A session can end without its user's
 * doing: then their words wait for their next sign-in, and go when somebody else comes.
 */
export function clearWithAuthor(empty: () => void): void {
  wordCleaners.add(empty);
  chatCleaners.add(empty);
}

const AUTHOR_KEY = 'unsent-words-author';

/** For whoever leaves for good, once they are no longer the user. */
export function forgetWords(): void {
  for (const empty of wordCleaners) empty();
  keyValueStore.remove(AUTHOR_KEY);
}

const answerCleaners = new Set<() => void>();

/** For copies of what the service has answered: a page may fail to draw because of one, and tries again without. */
export function clearWithFailedPage(empty: () => void): void {
  answerCleaners.add(empty);
}

export function forgetAnswers(): void {
  for (const empty of answerCleaners) empty();
}

useUserStore.subscribe(({ userId }, previous) => {
  if (userId === previous.userId) return;
  if (previous.userId) {
    for (const empty of cleaners) empty();
  }
  const author = previous.userId ?? keyValueStore.getString(AUTHOR_KEY);
  // With the chats that were shown meanwhile: they began with those words.
  if (userId && author && author !== userId) forgetChats();
  keyValueStore.set(AUTHOR_KEY, userId ?? author ?? '');
});
