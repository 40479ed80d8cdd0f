import { preloadActivityList } from '#/campaigns/useActivityList';
import { preloadHomeFeed } from './useHomeFeed';

let begun: string | undefined;

/**
 * Sends Home's first requests before anything is drawn: their answers come meanwhile. The start's language must be
 * known. Gives the feed's session.
 */
export function preloadHome(): string {
  preloadActivityList();
  begun = preloadHomeFeed();
  return begun;
}

/** The session that was begun for the first Home; any later one begins its own. */
export function takeFeedSession(): string {
  const session = begun ?? preloadHome();
  begun = undefined;
  return session;
}
