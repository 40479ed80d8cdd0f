import { useEffect, useState } from 'react';
import { useUntilLoaded } from './useUntilLoaded';

/** So long the service may take to write. What was said longer ago may never be answered. */
export const WRITING_MS = 60_000;

/**
 * An answer goes to nobody when its chat was left before it came: it has to be looked for. `saidAt`, in Unix seconds,
 * is given while there is an answer to come, and `isThere` looks once. Gives whether it can be expected soon.
 */
export function useUntilAnswered(
  chatKey: string,
  saidAt: number | undefined,
  isThere: () => Promise<boolean>,
): boolean {
  useUntilLoaded(isThere, saidAt !== undefined && chatKey);
  const [openedAt] = useState(Date.now);
  const [givenUp, setGivenUp] = useState<number>();
  useEffect(() => {
    // Another chat may lie over this one meanwhile: what has been given up stays so.
    if (saidAt === undefined) return;
    const timer = setTimeout(setGivenUp, WRITING_MS, saidAt);
    return () => clearTimeout(timer);
  }, [saidAt]);
  return saidAt !== undefined && saidAt !== givenUp && openedAt - saidAt * 1000 < WRITING_MS;
}
