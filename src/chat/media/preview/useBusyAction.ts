import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { useOneAtATime } from '#/lib/useOneAtATime';

const BURST_MS = 200;

/** A button's action that runs once after a burst of presses, and not again while it runs. */
export function useBusyAction(act: () => Promise<void>): { isBusy: boolean; press: () => void } {
  const [isBusy, start] = useOneAtATime();
  return { isBusy, press: useDebouncedCallback(() => start(act), BURST_MS) };
}
