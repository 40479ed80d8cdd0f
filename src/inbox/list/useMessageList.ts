import { useEffect, useEffectEvent } from 'react';
import useSWRInfinite from 'swr/infinite';
import { type InboxTab, pageKeysOf, tabs } from '#/inbox/tabs';
import { uniqueByKey } from '#/lib/lists';
import { useUserStore } from '#/stores/useUserStore';
import { usePaging } from '#/ui/scrolling/usePaging';

const MOST_ENTRIES = 100;

/** One list of the inbox, fetched while `wanted` names it. */
function useMessageList(tab: InboxTab, wanted: InboxTab) {
  const userId = useUserStore((state) => (tab === wanted ? state.userId : undefined));
  const { size, getPage } = tabs[tab];
  const list = useSWRInfinite(
    (page) => (userId ? pageKeysOf(tab, userId)(page) : null),
    ({ req }) => getPage(req),
    { revalidateFirstPage: false, revalidateIfStale: false, shouldRetryOnError: false },
  );

  const pages = list.data ?? [];

  // Pages from an earlier visit show at once and are fetched again.
  const refresh = useEffectEvent(() => pages.length > 0 && list.mutate());
  useEffect(() => {
    if (userId) refresh();
  }, [userId]);

  const entries = pages.flatMap(({ list }) => list).filter(({ message_id }) => message_id);
  const data = uniqueByKey(entries, 'message_id');
  const hasMore =
    tab === 'Engagement'
      ? !list.error && (pages.at(-1)?.list.length ?? 0) >= size
      : data.length < (pages[0]?.total ?? 0);
  return { data, ...usePaging(list, hasMore && pages.length * size < MOST_ENTRIES) };
}

export const useSystemList = (tab: InboxTab) => useMessageList('System', tab);
export const usePersonalList = (tab: InboxTab) => useMessageList('Personal', tab);
export const useEngagementList = (tab: InboxTab) => useMessageList('Engagement', tab);
