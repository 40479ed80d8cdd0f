import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useUserStore } from '#/account/useUserStore';
import {
  cancelFirstInteractive,
  markFirstInteractive,
  startFirstInteractive,
} from '#/analytics/firstInteractive';
import { areHomeFirstCoversReady, getFirstCoverKeys } from './composeFeed';
import type { HomeFeedItem } from './feedItems';

const PAGE = 'discover';

/** Times how long the first covers take to be seen, for a signed-in user. */
export function useFirstCovers(entries: HomeFeedItem[], isFirstLoad: boolean) {
  const userId = useUserStore((state) => state.userId);
  const coverKeys = getFirstCoverKeys(entries);
  const covers = coverKeys.join('|');
  const settled = useRef({ covers, keys: new Set<string>() });

  useFocusEffect(
    useCallback(() => {
      if (userId) startFirstInteractive(PAGE);
      else cancelFirstInteractive(PAGE);
    }, [userId]),
  );

  const report = () => {
    if (!userId || isFirstLoad || settled.current.covers !== covers) return;
    if (!areHomeFirstCoversReady({ coverKeys, settledCoverKeys: settled.current.keys })) return;
    markFirstInteractive(PAGE, { entry_type: 'tab', route_name: 'Home' });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: everything that `report` looks at is here
  useEffect(() => {
    if (settled.current.covers !== covers) settled.current = { covers, keys: new Set() };
    report();
  }, [covers, isFirstLoad, userId]);

  return {
    coverKeys,
    onCoverSettled: (key: string) => {
      settled.current.keys.add(key);
      report();
    },
  };
}
