/** Reports of crashes and failures. Without a destination nothing is loaded and nothing is sent. */
export const crashReporter = {
  /** Whose reports the next ones are; none when nobody is known. */
  setUser(_user: { id: string } | null): void {},
  captureException(_error: unknown): void {},
};
