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

const ownerCleaners = new Set<() => void>();

/**
 * For what only this device knows of its user. A session can end without their doing: then it waits for their next
 * sign-in, and goes when they sign out or somebody else comes.
 */
export function clearWithOwner(empty: () => void): void {
  ownerCleaners.add(empty);
}

/** As `clearWithOwner`, for what the user wrote in their chats: that goes when they reset their account, too. */
export function clearWithAuthor(empty: () => void): void {
  clearWithOwner(empty);
  chatCleaners.add(empty);
}

const OWNER_KEY = 'unsent-words-author';

/** For whoever leaves for good, once they are no longer the user. */
export function forgetOwner(): void {
  for (const empty of ownerCleaners) empty();
  keyValueStore.remove(OWNER_KEY);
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
  const owner = previous.userId ?? keyValueStore.getString(OWNER_KEY);
  if (userId && owner && owner !== userId) {
    forgetOwner();
    // Those that were shown meanwhile began with the owner's words.
    forgetChats();
  }
  keyValueStore.set(OWNER_KEY, userId ?? owner ?? '');
});
