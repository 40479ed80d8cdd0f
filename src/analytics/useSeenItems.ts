import { useEffect, useState } from 'react';
import { Timers } from '#/lib/Timers';

/** An item counts as seen once enough of it has been on screen for this long. */
const SEEN_MS = 1000;

interface SeenItems<Item> {
  viewabilityConfig: { id: string; itemVisiblePercentThreshold: number };
  onViewableItemsChanged: (report: { changed: { key: string; item: Item; isViewable: boolean }[] }) => void;
}

/** The list's settings for telling which of its items were really looked at. The first `report` is kept. */
export function useSeenItems<Item>(report: (item: Item) => void, visiblePercent = 95): SeenItems<Item> {
  const [{ viewability, timers }] = useState(() => {
    const timers = new Timers();
    const viewability: SeenItems<Item> = {
      viewabilityConfig: { id: 'seen', itemVisiblePercentThreshold: visiblePercent },
      onViewableItemsChanged: ({ changed }) => {
        for (const { key, item, isViewable } of changed) {
          if (isViewable) timers.after(key, SEEN_MS, () => report(item));
          else timers.cancel(key);
        }
      },
    };
    return { viewability, timers };
  });
  useEffect(() => () => timers.cancelAll(), [timers]);
  return viewability;
}
