type Key<T> = string | ((item: T) => unknown);
type List<T> = readonly (T | readonly T[])[] | null | undefined;

function read(item: unknown, path: string): unknown {
  return path.split('.').reduce<unknown>((value, step) => (value as Record<string, unknown>)?.[step], item);
}

/**
 * Joins lists and keeps the first item for each key: a function's result, or the field at a dotted path.
 * Items without a key are dropped. A list alone comes back as it is.
 */
export function unionBy<T>(list?: T[]): T[];
export function unionBy<T>(...listsAndKey: [...lists: List<T>[], key: Key<T>]): T[];
export function unionBy<T>(...given: unknown[]): T[] {
  if (given.length < 2) return (given[0] as T[]) ?? [];
  const key = given.at(-1) as Key<T>;
  const items = (given.slice(0, -1) as T[][][]).flat(2) as T[];
  const first = new Map<unknown, T>();
  for (const item of items) {
    if (item == null) continue;
    const value = typeof key === 'function' ? key(item) : read(item, key);
    if (value != null && !first.has(value)) first.set(value, item);
  }
  return [...first.values()];
}

/** One item for each value of a field: the last one, in the place of the first. */
export function uniqueByKey<T>(items: readonly T[], field: keyof T): T[] {
  return [...new Map(items.map((item) => [item[field], item])).values()];
}
