import { useId, useLayoutEffect } from 'react';
import { create } from 'zustand';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** Whoever asks something goes before all guides, and the first run before everybody. */
const ORDER = ['first run', 'question', 'guide'] as const;

const useLine = create<{ id: string; rank: number }[]>(() => []);

/**
 * Guides rise by themselves and know nothing of each other, so they stand in line: tells whether this one is
 * wanted and at the front. One whose screen is covered leaves the line.
 */
export function useGuideTurn(isWanted: boolean, kind: (typeof ORDER)[number] = 'guide'): boolean {
  const id = useId();
  const rank = ORDER.indexOf(kind);
  const isWaiting = useScreenFocus() && isWanted;
  // A layout effect also ends when its screen is frozen.
  useLayoutEffect(() => {
    if (!isWaiting) return;
    useLine.setState((line) => [...line, { id, rank }].sort((one, other) => one.rank - other.rank), true);
    return () => useLine.setState((line) => line.filter((other) => other.id !== id), true);
  }, [id, isWaiting, rank]);
  return useLine((line) => line[0]?.id === id) && isWaiting;
}

/** For a passing tip, which gives way to every guide. */
export const useIsGuideShown = (): boolean => useLine((line) => line.length > 0);
