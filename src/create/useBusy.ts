import { useRef, useState } from 'react';

/** Runs one task at a time: a second press, also within the same frame, does nothing. */
export function useBusy(): [isBusy: boolean, run: (task: () => Promise<unknown>) => Promise<void>] {
  const [isBusy, setIsBusy] = useState(false);
  const isRunning = useRef(false);
  async function run(task: () => Promise<unknown>) {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    await task().finally(() => {
      isRunning.current = false;
      setIsBusy(false);
    });
  }
  return [isBusy, run];
}
