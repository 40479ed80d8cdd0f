import { clearWithOwner } from '#/stores/userData';
import { isStillUser, requireSameUser, useUserStore } from '#/stores/useUserStore';
import { ApiResponseError, isRefusal, wasAnswered } from './apiResponse';
import { inTurn } from './inTurn';
import { noneYet } from './requireData';

/**
 * Nobody can tell whether it arrived: the answer was lost, and the service doesn't show it (yet). Whoever says so
 * must not say that nothing was done, or charged. Trying again is safe.
 */
export class DoubtError extends Error {
  override name = 'DoubtError';
}

/** How the service tells that something has arrived; gives nothing if it hasn't, and fails if it can't tell. */
export type Find<Reply> = () => Promise<{ reply: Reply } | undefined>;

/** By name, what was sent and never answered. It outlives the page that sent it, and ends with its user. */
const doubts = new Map<string, Find<unknown>>();
clearWithOwner(() => doubts.clear());

/** Nothing is sent, or looked for, once the user has gone. An answer is always theirs: `authClient` sees to that. */
async function send<Reply>(
  userId: string | null,
  name: string,
  call: () => Promise<Reply>,
  find: Find<Reply>,
  search = (look: Find<Reply>) => look(),
): Promise<Reply> {
  requireSameUser(userId);
  let found: { reply: Reply } | undefined;
  try {
    found = { reply: await call() };
  } catch (error) {
    if (!isStillUser(userId)) throw error;
    if (wasAnswered(error)) {
      doubts.delete(name);
      throw error;
    }
    doubts.set(name, find);
    found = await search(find).catch(() => undefined);
    if (!found) throw new DoubtError('', { cause: error });
  }
  doubts.delete(name);
  return found.reply;
}

/**
 * For what is done or not. After a lost answer, and before another try under the same name, `isDone` finds out; a yes
 * is a success without a reply. So it does for a second press that had to wait for the first one's success. A choice or
 * a whole record needs no `isDone`: it can be sent twice without harm.
 */
export const sendOnce = <Reply>(
  name: string,
  call: () => Promise<Reply>,
  isDone?: () => Promise<boolean | undefined>,
): Promise<Reply | undefined> =>
  inTurn(name, async (before) => {
    const { userId } = useUserStore.getState();
    const find = async () =>
      (await (isDone ? isDone() : call().then(() => true))) ? { reply: undefined } : undefined;
    const mayBeDone = doubts.has(name) || (await before?.then(() => !!isDone).catch(() => false));
    if (!mayBeDone || !(await find())) return send<Reply | undefined>(userId, name, call, find);
    doubts.delete(name);
    return undefined;
  });

/** What the service then refuses to delete once more is gone. */
export const deleteOnce = <Reply>(name: string, remove: () => Promise<Reply>): Promise<Reply | undefined> =>
  sendOnce(`delete ${name}`, remove, () =>
    remove().then(
      () => true,
      (error) => {
        if (error instanceof ApiResponseError && isRefusal(error)) return true;
        throw error;
      },
    ),
  );

/**
 * As `sendOnce`, for a switch that the service only turns round. How it stands is looked at first: the screen's copy
 * may be old.
 */
export const turnOnce = (
  name: string,
  turn: () => Promise<unknown>,
  isDone: () => Promise<boolean>,
): Promise<unknown> => sendOnce(name, async () => (await isDone()) || turn(), isDone);

export interface Addition<Reply> {
  /** Names the thing and not its kind, such as the amount and the chat: a second try under this name is no new wish. */
  name: string;
  call: () => Promise<Reply>;
  /** What the service has of this kind, in the shape of an answer. Without data it fails through `requireData`. */
  list: () => Promise<Reply[]>;
  idOf: (entry: Reply) => unknown;
  /**
   * Is given what an earlier try, perhaps with other content, has made after all, and brings it up to date. Where a
   * second try can't be told from a second wish, it says that it was the earlier one.
   */
  update?: (made: Reply) => Promise<Reply>;
  /** Looks for what has lost its answer, where more than one look is worth the wait. */
  search?: (look: Find<Reply>) => ReturnType<Find<Reply>>;
}

/**
 * For what can be there many times: a payment, a comment, a new card. It has arrived when the list has an entry that
 * it didn't have before; without the list nothing is sent. Whoever left the page and presses again there gets the one
 * that is under way.
 */
export const addOnce = <Reply>({
  name,
  call,
  list,
  idOf,
  update = async (made) => made,
  search,
}: Addition<Reply>): Promise<Reply> =>
  inTurn(name, async (underWay) => {
    if (underWay) return update((await underWay) as Reply);
    const { userId } = useUserStore.getState();
    const earlier = await doubts
      .get(name)?.()
      .catch((error) => {
        // Nothing was sent now, but the earlier try may have arrived.
        throw new DoubtError('', { cause: error });
      });
    if (earlier) {
      const reply = await update(earlier.reply as Reply);
      doubts.delete(name);
      return reply;
    }
    const before = await list().catch(noneYet);
    const known = new Set(before?.map(idOf));
    const look = async () => {
      // No data means "none" only if it did so before. Taken for it, another try could make a second one.
      const now = await (before ? list() : list().catch(noneYet));
      const reply = now?.find((entry) => !known.has(idOf(entry)));
      return reply && { reply };
    };
    return send(userId, name, call, look, search);
  });
