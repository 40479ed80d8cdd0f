/** In one line, without where it happened: for failures that are expected, such as a lost connection. */
export const logFailure = (what: string, error: unknown): void =>
  console.error(what, error instanceof Error ? error.message : error);
