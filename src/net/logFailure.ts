/** Writes only what a failure says: the error itself may carry the request, and with it the session. */
export const logFailure = (what: string, error: unknown): void =>
  console.error(what, error instanceof Error ? error.message : error);
