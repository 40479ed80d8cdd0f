import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import {
  cancelFirstInteractive,
  markFirstInteractive,
  startFirstInteractive,
} from '#/analytics/firstInteractive';
import { useUserStore } from '#/stores/useUserStore';
import { areHomeFirstCoversReady, getFirstCoverKeys } from './composeFeed';
import type { HomeFeedItem } from './feedItems';

const PAGE = 'discover';

/**
 * Times how long the first covers take to be seen, for a signed-in user. Every card tells this when its own is:
 * which ones stand on the first screen may change while they load. Cards keep the function that they got first.
 */
export function useFirstCovers(entries: HomeFeedItem[], isFirstLoad: boolean): (coverKey: string) => void {
  const userId = useUserStore((state) => state.userId);
  const coverKeys = getFirstCoverKeys(entries);
  const covers = coverKeys.join('|');
  const settledCoverKeys = useRef(new Set<string>());
  const report = useRef(() => {});

  useFocusEffect(
    useCallback(() => {
      if (userId) startFirstInteractive(PAGE);
      else cancelFirstInteractive(PAGE);
    }, [userId]),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: `covers` stands for `coverKeys`
  useEffect(() => {
    report.current = () => {
      if (!userId || isFirstLoad) return;
      if (!areHomeFirstCoversReady({ coverKeys, settledCoverKeys: settledCoverKeys.current })) return;
      markFirstInteractive(PAGE, { entry_type: 'tab', route_name: 'Home' });
    };
    report.current();
  }, [covers, isFirstLoad, userId]);

  return useCallback((coverKey) => {
    settledCoverKeys.current.add(coverKey);
    report.current();
  }, []);
}
