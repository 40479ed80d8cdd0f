import { perUser, type ServiceUser } from '../accounts/users';

/** What the missions ask for. The endpoint at which it is really done takes note. */
export type Deed = 'character' | 'autoImage' | 'roleCardVideo' | 'comment';

const deedsOf = perUser(() => new Set<Deed>());

export function noteDeed(user: ServiceUser, deed: Deed): void {
  deedsOf(user).add(deed);
}

export const hasDone = (user: ServiceUser, deed: Deed): boolean => deedsOf(user).has(deed);
