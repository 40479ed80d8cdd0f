import type { ViewabilityConfigCallbackPair } from '@legendapp/list/react-native';
import { useEffect, useState } from 'react';
import type { HomeFeedItem } from './feedItems';
import { trackSeenCard } from './trackSeenCard';

/** A card counts as seen once nearly all of it has been on screen for this long. */
const SEEN_MS = 1000;

/** The list's settings for telling which of its cards were really looked at. */
export function useSeenCards(): ViewabilityConfigCallbackPair<HomeFeedItem> {
  const [{ viewability, timers }] = useState(() => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();
    const viewability: ViewabilityConfigCallbackPair<HomeFeedItem> = {
      viewabilityConfig: { id: 'seen', itemVisiblePercentThreshold: 95 },
      onViewableItemsChanged: ({ changed }) => {
        for (const { key, item, isViewable } of changed) {
          clearTimeout(timers.get(key));
          timers.delete(key);
          if (isViewable) timers.set(key, setTimeout(trackSeenCard, SEEN_MS, item));
        }
      },
    };
    return { viewability, timers };
  });
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);
  return viewability;
}
