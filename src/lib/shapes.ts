/**
 * Types promise nothing about what the service sends or the device has kept, and one bad answer that is stored
 * would break every later start. Both pass through here: what doesn't fit counts as absent.
 */

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

type Claimed<T> = readonly T[] | null | undefined;

/** The entries that fit; none of something that is no list. */
export const entriesOf = <T>(list: Claimed<T>, fits: (entry: T) => boolean): T[] =>
  Array.isArray(list) ? list.filter(fits) : [];

/** The records of a list that have all the `needed` fields. */
export const recordsOf = <T extends object>(list: Claimed<T>, ...needed: NoInfer<keyof T>[]): T[] =>
  entriesOf(list, (entry) => isRecord(entry) && needed.every((field) => (entry as T)[field] != null));

export const textsOf = (list: Claimed<string>): string[] =>
  entriesOf(list, (entry) => typeof entry === 'string');

function kindOf(value: unknown): string {
  if (value === null) return 'null';
  return Array.isArray(value) ? 'list' : typeof value;
}

/**
 * The fields of `stored` that `model` has too, with a value of the same kind. Where the model has no value, any
 * is taken. Lists lose their empty entries.
 */
export function fittingFields<T extends object>(stored: unknown, model: T): Partial<T> {
  if (!isRecord(stored)) return {};
  const fitting = Object.entries(model).flatMap(([field, example]) => {
    const value = stored[field];
    if (value === undefined || (example != null && kindOf(value) !== kindOf(example))) return [];
    return [[field, Array.isArray(value) ? value.filter((entry) => entry != null) : value]];
  });
  return Object.fromEntries(fitting);
}

/** The `merge` of a persisted store: a field that doesn't fit keeps its initial value. */
export const mergeFitting = <T extends object>(stored: unknown, current: T): T => ({
  ...current,
  ...fittingFields(stored, current),
});
