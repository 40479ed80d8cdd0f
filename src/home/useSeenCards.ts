import type { ViewabilityConfigCallbackPairs } from '@legendapp/list/react-native';
import { useEffect, useState } from 'react';
import type { HomeFeedItem } from './feedItems';
import { trackSeenCard } from './trackSeenCard';

/** A card counts as seen once nearly all of it has been on screen for this long. */
const SEEN_MS = 1000;

/** The list's settings for telling which of its cards were really looked at. */
export function useSeenCards(): ViewabilityConfigCallbackPairs<HomeFeedItem> {
  const [{ pairs, timers }] = useState(() => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();
    const pairs: ViewabilityConfigCallbackPairs<HomeFeedItem> = [
      {
        viewabilityConfig: { id: 'seen', itemVisiblePercentThreshold: 95 },
        onViewableItemsChanged: ({ changed }) => {
          for (const { key, item, isViewable } of changed) {
            clearTimeout(timers.get(key));
            if (isViewable)
              timers.set(
                key,
                setTimeout(() => trackSeenCard(item), SEEN_MS),
              );
            else timers.delete(key);
          }
        },
      },
    ];
    return { pairs, timers };
  });
  useEffect(() => () => timers.forEach(clearTimeout), [timers]);
  return pairs;
}
