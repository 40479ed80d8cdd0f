/** The service has answered, and not refused, but there was no data. */
class NoDataError extends Error {}

/** A reply's data, where none is a failure. */
export function requireData<T>(data: T | null | undefined, failure: string): T {
  if (!data) throw new NoDataError(failure);
  return data;
}

/**
 * For the `list` of an addition that costs nothing: where there is none yet, the service may answer without data. Any
 * other failure stays one.
 */
export function noneYet(error: unknown): undefined {
  if (!(error instanceof NoDataError)) throw error;
}
