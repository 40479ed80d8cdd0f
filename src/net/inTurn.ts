import { clearWithUser } from '#/stores/userData';
import { requireSameUser, useUserStore } from '#/stores/useUserStore';

/** By record, the newest work on it. */
const newest = new Map<string, Promise<unknown>>();
// Nobody waits for what a user before them has begun.
clearWithUser(() => newest.clear());

/**
 * Saves and reads of one record go one after another. Each begins when its turn comes, so it can build on what the one
 * before has left; none begins for another user. `work` is given the one that it had to wait for.
 */
export function inTurn<T>(record: string, work: (before?: Promise<unknown>) => Promise<T>): Promise<T> {
  const { userId } = useUserStore.getState();
  const before = newest.get(record);
  const begin = async () => {
    requireSameUser(userId);
    return work(before);
  };
  const turn = before ? before.then(begin, begin) : begin();
  newest.set(record, turn);
  const leave = () => newest.get(record) === turn && newest.delete(record);
  turn.then(leave, leave);
  return turn;
}
