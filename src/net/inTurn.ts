import { clearWithUser } from '#/stores/userData';
import { requireSameUser, useUserStore } from '#/stores/useUserStore';

/** By record, the newest save, as long as it runs, and how many there were. */
const newest = new Map<string, Promise<unknown>>();
const counts = new Map<string, number>();
// Nobody waits for what a user before them has begun.
clearWithUser(() => {
  newest.clear();
  counts.clear();
});

/**
 * Saves of one record go one after another. Each begins when its turn comes, so it can build on what the one before has
 * left; none begins for another user. `work` is given the one that it had to wait for.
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
  counts.set(record, (counts.get(record) ?? 0) + 1);
  const leave = () => newest.get(record) === turn && newest.delete(record);
  turn.then(leave, leave);
  return turn;
}

/**
 * Reads a record as its saves have left it. None of them waits for the read: it begins anew after one that came
 * meanwhile. What is read must be put to use only when this has given it.
 */
export async function readInTurn<T>(record: string, read: () => Promise<T>): Promise<T> {
  const { userId } = useUserStore.getState();
  while (newest.has(record)) await newest.get(record)?.catch(() => {});
  requireSameUser(userId);
  const count = counts.get(record);
  const answer = await read();
  return count === counts.get(record) ? answer : readInTurn(record, read);
}
