/** Keeps the entries of lists at their places when the service sends them in another order the next time. */
export class FirstSeenOrder {
  private readonly seen = new Map<string, string[]>();

  /** The entries as they were first seen under `list`, then the new ones. */
  arrange<Item>(list: string, items: Item[], idOf: (item: Item) => string): Item[] {
    if (items.length === 0) return items;
    const byId = new Map(items.map((item) => [idOf(item), item]));
    const order = [...new Set([...(this.seen.get(list) ?? []), ...byId.keys()])];
    this.seen.set(list, order);
    return order.flatMap((id) => byId.get(id) ?? []);
  }

  clear(): void {
    this.seen.clear();
  }
}
