import { useState } from 'react';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';

const BURST_MS = 200;

/** A button's action that runs once after a burst of presses, and not again while it runs. */
export function useBusyAction(act: () => Promise<void>): { isBusy: boolean; press: () => void } {
  const [isBusy, setBusy] = useState(false);
  const press = useDebouncedCallback(() => {
    if (isBusy) return;
    setBusy(true);
    act().finally(() => setBusy(false));
  }, BURST_MS);
  return { isBusy, press };
}
