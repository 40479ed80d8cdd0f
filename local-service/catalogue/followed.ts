import { FINISHED_ACCOUNT, perUser } from '../users';
import { creators } from './creators';

/** Ids of the creators that a user follows. The account that is set up already follows a few. */
export const followedBy = perUser(
  (user) =>
    new Set(user.record.email === FINISHED_ACCOUNT ? creators.slice(0, 3).map((creator) => creator.id) : []),
);
