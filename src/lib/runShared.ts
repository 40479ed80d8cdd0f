const running = new Map<string, Promise<unknown>>();

/** Whoever asks for work that is being done already waits for the same. */
export function runShared<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const known = running.get(name) as Promise<Result> | undefined;
  if (known) return known;
  const begun = work().finally(() => running.delete(name));
  running.set(name, begun);
  return begun;
}
