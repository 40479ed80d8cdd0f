/** The service has answered, and not refused, but there was no data. */
class NoDataError extends Error {}

/** A reply's data, where none is a failure. */
export function requireData<T>(data: T | null | undefined, failure: string): T {
  if (!data) throw new NoDataError(failure);
  return data;
}

/** Catches a list that came without data, as it may where there is nothing yet. Any other failure stays one. */
export function noneYet(error: unknown): undefined {
  if (!(error instanceof NoDataError)) throw error;
}
