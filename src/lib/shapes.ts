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

/**
 * `value` without all that is of another kind than `model` has there, as deep as the model goes. Where the model has
 * nothing, anything is taken, and so are fields that it doesn't name. A list's entries are held against the model's
 * first. A number where a text belongs becomes that text, and the other way round: the service sends, and older releases
 * kept, some as either.
 */
export function fitting<T>(value: unknown, model: T): T | undefined {
  if (value == null) return undefined;
  if (model == null) return value as T;
  if (Array.isArray(model)) {
    if (!Array.isArray(value)) return undefined;
    return value.map((entry) => fitting(entry, model[0])).filter((entry) => entry !== undefined) as T;
  }
  if (isRecord(model)) {
    if (!isRecord(value)) return undefined;
    const fit = { ...value };
    for (const [field, example] of Object.entries(model)) {
      if (!(field in value)) continue;
      fit[field] = fitting(value[field], example);
      if (fit[field] === undefined) delete fit[field];
    }
    return fit as T;
  }
  if (typeof model === 'string' && typeof value === 'number') return String(value) as T;
  if (
    typeof model === 'number' &&
    typeof value === 'string' &&
    value.trim() &&
    Number.isFinite(Number(value))
  )
    return Number(value) as T;
  return typeof value === typeof model ? (value as T) : undefined;
}

/** The entries of a list that are of a model's kind, as far as they fit; none of something that is no list. */
export const listOf = <T>(model: T, list: Claimed<T>): T[] => fitting(list as unknown, [model]) ?? [];

/** As `listOf`, for records that are named by an id. */
export const mapOf = <T>(model: T, map: Record<string, T> | null | undefined): Record<string, T> =>
  Object.fromEntries(
    Object.entries(isRecord(map) ? map : {}).flatMap(([id, value]) => {
      const fit = fitting(value, model);
      return fit === undefined ? [] : [[id, fit]];
    }),
  );

/** The fields of `stored` that `model` has too, as far as they fit. */
export function fittingFields<T extends object>(stored: unknown, model: T): Partial<T> {
  const fit: Partial<T> = fitting(stored, model) ?? {};
  return Object.fromEntries(Object.entries(fit).filter(([field]) => field in model)) as Partial<T>;
}

/** The `merge` of a persisted store: a field that doesn't fit keeps its initial value. */
export const mergeFitting = <T extends object>(stored: unknown, current: T): T => ({
  ...current,
  ...fittingFields(stored, current),
});
