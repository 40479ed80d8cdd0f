import { useLayoutEffect, useRef, useState } from 'react';

/**
 * For work that must not be done twice. A press is ignored from the start of the work until the screen shows
 * its end, so also a second one in the same frame.
 */
export function useOneAtATime() {
  const isRunning = useRef(false);
  const [run, setRun] = useState({ isBusy: false });
  useLayoutEffect(() => {
    isRunning.current = run.isBusy;
  }, [run]);

  async function start(work: () => Promise<unknown>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setRun({ isBusy: true });
    await work().finally(() => setRun({ isBusy: false }));
  }

  return [run.isBusy, start] as const;
}
