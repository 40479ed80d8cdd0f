import { createStore } from 'zustand/vanilla';
import { publishLongVideo } from '#/chatdata/chatMediaApi';
import {
  deleteMoment,
  getUserFavoriteMomentsList,
  getUserMomentsList,
  MOMENTS_PAGE_SIZE,
  type MomentItem,
  toggleMomentCollect,
} from './momentsApi';

export type MomentTab = 'my' | 'favorites';

export interface MomentListState {
  /** On the service. */
  total: number;
  /** The beginning of the service's list, without a gap. */
  items: MomentItem[];
  isLoading: boolean;
  isLoadingMore: boolean;
  hasMore: boolean;
  error?: Error;
}

const createInitialState = (): MomentListState => ({
  total: 0,
  items: [],
  isLoading: true,
  isLoadingMore: false,
  hasMore: true,
});

const getPage = { my: getUserMomentsList, favorites: getUserFavoriteMomentsList };

/** Two presses within this time are one. */
const COLLECT_LOCK_MS = 500;

const holds = (items: MomentItem[], { material_id }: MomentItem) =>
  items.some((item) => item.material_id === material_id);

/** A character's moments and the favourites among them, for as long as their page is open. */
export class Moments {
  readonly lists = createStore<Record<MomentTab, MomentListState>>()(() => ({
    my: createInitialState(),
    favorites: createInitialState(),
  }));
  /** Deleting and collecting shift the service's pages. This is another promise after each of them began. */
  private shifts: Promise<unknown> = Promise.resolve();
  private readonly collectedAt = new Map<string, number>();

  constructor(private readonly characterId: string) {}

  /** The first page of a list, or what follows its items. */
  async load(tab: MomentTab): Promise<void> {
    const { isLoading, isLoadingMore, hasMore, items: loaded, error: failure } = this.list(tab);
    if (isLoadingMore || !hasMore) return;
    const isFirst = isLoading || (!!failure && loaded.length === 0);
    this.set(tab, { isLoading: isFirst, isLoadingMore: true, error: undefined });
    try {
      const { total, items, hasMore } = await this.fetchFurther(tab);
      this.set(tab, { items: [...this.list(tab).items, ...items], hasMore, ...(isFirst && { total }) });
    } catch (error) {
      this.set(tab, { error: error instanceof Error ? error : new Error('Unknown error') });
    }
    this.set(tab, { isLoading: false, isLoadingMore: false });
  }

  /** A failure changes nothing and says nothing. */
  async toggleCollect(moment: MomentItem): Promise<void> {
    if (Date.now() - (this.collectedAt.get(moment.material_id) ?? 0) < COLLECT_LOCK_MS) return;
    this.collectedAt.set(moment.material_id, Date.now());
    const is_collected = !moment.is_collected;
    await this.shift(toggleMomentCollect(this.characterId, moment, is_collected), () => {
      this.update(moment, { is_collected });
      const { items, total } = this.list('favorites');
      if (!is_collected) this.drop('favorites', moment);
      else if (!holds(items, moment)) {
        this.set('favorites', { items: [{ ...moment, is_collected }, ...items], total: total + 1 });
      }
    }).catch(() => {});
  }

  delete(moment: MomentItem): Promise<void> {
    return this.shift(deleteMoment(moment), () => {
      this.drop('my', moment);
      if (moment.is_collected) this.drop('favorites', moment);
    });
  }

  async publish(moment: MomentItem): Promise<void> {
    await publishLongVideo(moment.material_id);
    this.update(moment, { is_published: true });
  }

  private async fetchFurther(
    tab: MomentTab,
  ): Promise<{ total: number; items: MomentItem[]; hasMore: boolean }> {
    const { shifts } = this;
    await shifts;
    const known = this.list(tab).items;
    const items: MomentItem[] = [];
    // From the page that holds the first unknown moment, up to one that is at least half new.
    for (let page = Math.floor(known.length / MOMENTS_PAGE_SIZE) + 1; ; page += 1) {
      const { total, moments } = await getPage[tab](this.characterId, page);
      if (shifts !== this.shifts) return this.fetchFurther(tab);
      items.push(...moments.filter((moment) => !holds(known, moment) && !holds(items, moment)));
      const hasMore = moments.length > 0 && page * MOMENTS_PAGE_SIZE < total;
      if (!hasMore || items.length >= MOMENTS_PAGE_SIZE / 2) return { total, items, hasMore };
    }
  }

  private shift(request: Promise<unknown>, follow: () => void): Promise<void> {
    const done = request.then(follow);
    this.shifts = Promise.allSettled([this.shifts, done]);
    return done;
  }

  private list(tab: MomentTab): MomentListState {
    return this.lists.getState()[tab];
  }

  private set(tab: MomentTab, change: Partial<MomentListState>): void {
    this.lists.setState({ [tab]: { ...this.list(tab), ...change } });
  }

  private update({ material_id }: MomentItem, change: Partial<MomentItem>): void {
    for (const tab of ['my', 'favorites'] as const) {
      const { items } = this.list(tab);
      this.set(tab, {
        items: items.map((item) => (item.material_id === material_id ? { ...item, ...change } : item)),
      });
    }
  }

  private drop(tab: MomentTab, { material_id }: MomentItem): void {
    const { items, total } = this.list(tab);
    this.set(tab, {
      items: items.filter((item) => item.material_id !== material_id),
      total: Math.max(0, total - 1),
    });
  }
}
