interface Viewable<Item> {
  key: string;
  item: Item;
  isViewable: boolean;
}

/** Wants to know which items are on screen, with at least so much of them. */
export interface Watcher<Item> {
  viewabilityConfig: { itemVisiblePercentThreshold?: number };
  onViewableItemsChanged: (report: { viewableItems: Viewable<Item>[]; changed: Viewable<Item>[] }) => void;
}

/** Tells a watcher which items of a grid come into view and which leave it. */
export class VisibleRows<Item> {
  private visible = new Map<string, Viewable<Item>>();

  constructor(
    private watcher: Watcher<Item>,
    private columns: number,
  ) {}

  /** `top` and `bottom` are the edges of the screen, counted in rows. */
  look(items: Item[], keys: string[], top: number, bottom: number): void {
    const part = (this.watcher.viewabilityConfig.itemVisiblePercentThreshold ?? 0) / 100;
    const first = Math.max(0, Math.ceil(top - 1 + part)) * this.columns;
    const end = Math.min(items.length, (Math.floor(bottom - part) + 1) * this.columns);

    const before = this.visible;
    this.visible = new Map();
    for (let i = first; i < end; i += 1) {
      const key = keys[i]!;
      this.visible.set(key, before.get(key) ?? { key, item: items[i]!, isViewable: true });
    }
    const changed = [
      ...[...this.visible.values()].filter(({ key }) => !before.has(key)),
      ...[...before.values()]
        .filter(({ key }) => !this.visible.has(key))
        .map((gone) => ({ ...gone, isViewable: false })),
    ];
    if (changed.length > 0)
      this.watcher.onViewableItemsChanged({ viewableItems: [...this.visible.values()], changed });
  }
}
