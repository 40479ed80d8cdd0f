/** What ties users to works or to each other. Lists and counters are both read from here, so they agree. */
export class Ties {
  private readonly forwards = new Map<string, Set<string>>();
  private readonly backwards = new Map<string, Set<string>>();

  has = (userId: string | undefined, id: string): boolean => !!this.forwards.get(userId ?? '')?.has(id);

  /** What a user is tied to, the latest first. */
  of = (userId: string): string[] => [...(this.forwards.get(userId) ?? [])].reverse();

  /** Who is tied to something, the latest first. */
  to = (id: string): string[] => [...(this.backwards.get(id) ?? [])].reverse();

  add(userId: string, id: string): void {
    this.forwards.set(userId, (this.forwards.get(userId) ?? new Set<string>()).add(id));
    this.backwards.set(id, (this.backwards.get(id) ?? new Set<string>()).add(userId));
  }

  remove(userId: string, id: string): void {
    this.forwards.get(userId)?.delete(id);
    this.backwards.get(id)?.delete(userId);
  }

  /** Gives whether they are tied now. */
  toggle(userId: string, id: string): boolean {
    if (this.has(userId, id)) this.remove(userId, id);
    else this.add(userId, id);
    return this.has(userId, id);
  }
}

export const likes = new Ties();
export const favorites = new Ties();
export const follows = new Ties();
export const pins = new Ties();

/** By the block's type: 1 hides the other from the user, 2 the user from the other. */
export const blocks = { 1: new Ties(), 2: new Ties() };

/** Whether a block keeps a creator out of somebody's feed and search. */
export const isHiddenFrom = (viewer: { id: string } | undefined, creatorId: string): boolean =>
  !!viewer && (blocks[1].has(viewer.id, creatorId) || blocks[2].has(creatorId, viewer.id));
