import { useEffect, useState } from 'react';
import { FAVORITE_EVENTS, favoriteEvents } from '#/profile/favoriteEvents';

/** The favourites that are chosen for removal. The choice ends when they go out of sight, or change elsewhere. */
export function useBatchMode(isInSight: boolean) {
  /** In the order of choice; null outside batch mode. */
  const [selection, setSelection] = useState<string[] | null>(null);
  if (selection && !isInSight) setSelection(null);
  useEffect(() => favoriteEvents.addListener(FAVORITE_EVENTS.FAVORITE_UPDATED, () => setSelection(null)), []);

  return {
    selection,
    enter: () => setSelection([]),
    exit: () => setSelection(null),
    toggle: (id: string) =>
      setSelection((ids) => ids && (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
  };
}
