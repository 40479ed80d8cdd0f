const PAUSE = 2000;

interface Poll<Outcome> {
  /** One attempt; gives nothing while the content is still being made. */
  ask: () => Promise<Outcome | undefined>;
  onReady: (outcome: Outcome) => void;
  /** A failed attempt is the last one. */
  onError: (error: unknown) => void;
}

/** Asks until there is an outcome. Gives what ends it: an answer that is on its way then counts for nothing. */
export function pollUntilReady<Outcome>({ ask, onReady, onError }: Poll<Outcome>): () => void {
  let isOver = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const attempt = () =>
    ask().then(
      (outcome) => {
        if (isOver) return;
        if (outcome === undefined) timer = setTimeout(attempt, PAUSE);
        else onReady(outcome);
      },
      (error) => isOver || onError(error),
    );
  attempt();
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}
