import { useId, useLayoutEffect } from 'react';
import { create } from 'zustand';
import { useScreenFocus } from '#/ui/useScreenFocus';

const useLine = create<string[]>(() => []);

/**
 * Guides rise by themselves and know nothing of each other, so they stand in line: tells whether this one is
 * wanted and at the front. One whose screen is covered leaves the line.
 */
export function useGuideTurn(isWanted: boolean, { goesFirst = false } = {}): boolean {
  const id = useId();
  const isWaiting = useScreenFocus() && isWanted;
  // A layout effect also ends when its screen is frozen.
  useLayoutEffect(() => {
    if (!isWaiting) return;
    useLine.setState((line) => (goesFirst ? [id, ...line] : [...line, id]), true);
    return () => useLine.setState((line) => line.filter((other) => other !== id), true);
  }, [id, isWaiting, goesFirst]);
  return useLine((line) => line[0] === id) && isWaiting;
}

/** For a passing tip, which gives way to every guide. */
export const useIsGuideShown = (): boolean => useLine((line) => line.length > 0);
