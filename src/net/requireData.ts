/** A reply's data, where none is a failure. */
export function requireData<T>(data: T | null | undefined, failure: string): T {
  if (!data) throw new Error(failure);
  return data;
}
