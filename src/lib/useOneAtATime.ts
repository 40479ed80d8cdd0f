import { useEffect, useLayoutEffect, useRef, useState } from 'react';

/**
 * For work that must not be done twice. A press is ignored from the start of the work until the screen shows
 * its end, so also a second one in the same frame.
 *
 * Work that ends with closing a dialog asks `isAwaited` before: it no longer is once the component has gone, or
 * what it names as `open` has changed. An answer that comes late closes nothing that was opened since.
 */
export function useOneAtATime(open?: unknown) {
  const isRunning = useRef(false);
  const [run, setRun] = useState({ isBusy: false });
  useLayoutEffect(() => {
    isRunning.current = run.isBusy;
  }, [run]);

  const closings = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change ends what was open
  useEffect(
    () => () => {
      closings.current += 1;
    },
    [open],
  );

  async function start(work: (isAwaited: () => boolean) => Promise<unknown>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setRun({ isBusy: true });
    const before = closings.current;
    await work(() => closings.current === before).finally(() => setRun({ isBusy: false }));
  }

  return [run.isBusy, start] as const;
}
