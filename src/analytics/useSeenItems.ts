import { useEffect, useState } from 'react';

/** An item counts as seen once enough of it has been on screen for this long. */
const SEEN_MS = 1000;

interface SeenItems<Item> {
  viewabilityConfig: { id: string; itemVisiblePercentThreshold: number };
  onViewableItemsChanged: (report: { changed: { key: string; item: Item; isViewable: boolean }[] }) => void;
}

/** The list's settings for telling which of its items were really looked at. The first `report` is kept. */
export function useSeenItems<Item>(report: (item: Item) => void, visiblePercent = 95): SeenItems<Item> {
  const [{ viewability, timers }] = useState(() => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();
    const viewability: SeenItems<Item> = {
      viewabilityConfig: { id: 'seen', itemVisiblePercentThreshold: visiblePercent },
      onViewableItemsChanged: ({ changed }) => {
        for (const { key, item, isViewable } of changed) {
          clearTimeout(timers.get(key));
          timers.delete(key);
          if (isViewable) timers.set(key, setTimeout(report, SEEN_MS, item));
        }
      },
    };
    return { viewability, timers };
  });
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);
  return viewability;
}
