import { useEffect, useEffectEvent, useState } from 'react';
import useSWRInfinite from 'swr/infinite';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { uniqueByKey } from '#/lib/lists';
import { getUserFollowerList, getUserFollowerListKey, handleFollowUserApi } from '#/profile/profileApi';
import type { FollowEntry } from '#/profile/types';
import { usePaging } from '#/ui/scrolling/usePaging';
import { showToast } from '#/ui/toasts/showToast';
import { failureText } from '#/ui/toasts/toastFailure';
import { useScreenFocus } from '#/ui/useScreenFocus';

export type FollowTab = 'followers' | 'following';

const FOLLOW_TYPE = { following: 1, followers: 2 } as const;

/** Those who follow a user, or those whom the user follows. Key its component by the tab. */
export function useFollowList(tab: FollowTab, userId: string) {
  /** After an unfollow, everybody behind has moved up on the service's pages: all of them are read again. */
  const [hasMoved, setMoved] = useState(false);
  const list = useSWRInfinite(
    (page) => (userId ? getUserFollowerListKey(userId, FOLLOW_TYPE[tab])(page) : null),
    ({ req }) => getUserFollowerList(req),
    { revalidateIfStale: false, revalidateAll: hasMoved },
  );

  /** Rows as they were pressed, until the service has answered. Each press is kept or taken back by itself. */
  const [pressed, setPressed] = useState<FollowEntry[]>([]);
  const afterPress = (entries: FollowEntry[], { user_id, is_mutual }: FollowEntry) =>
    tab === 'following'
      ? entries.filter((entry) => entry.user_id !== user_id)
      : entries.map((entry) => (entry.user_id === user_id ? { ...entry, is_mutual: !is_mutual } : entry));

  const { data, mutate } = list;
  // Pages from an earlier visit show at once. Since then, people may have been followed on their own pages, or no more.
  const refresh = useEffectEvent(() => data && mutate());
  const isFocused = useScreenFocus();
  useEffect(() => {
    if (isFocused) void refresh();
  }, [isFocused]);

  const loaded = uniqueByKey(data?.flatMap((page) => page.user_list ?? []) ?? [], 'user_id');

  async function handleFollow(entry: FollowEntry) {
    if (pressed.some(({ user_id }) => user_id === entry.user_id)) return;
    setPressed((others) => [...others, entry]);
    try {
      await handleFollowUserApi(entry.user_id, tab === 'followers' && !entry.is_mutual);
      setMoved(tab === 'following');
      await mutate(
        (pages) => pages?.map((page) => ({ ...page, user_list: afterPress(page.user_list ?? [], entry) })),
        {
          revalidate: false,
        },
      );
    } catch (error) {
      const reason = failureText(error, i18nKey("We can't reach Wexly right now."));
      showToast({ type: 'error', text2: `${i18n.t('Follow failed')}: ${reason}` });
    }
    setPressed((all) => all.filter((other) => other !== entry));
  }

  const hasEnded = !!data && data.length > 1 && !data.at(-1)?.user_list?.length;
  // Until a press has been answered, the service's pages may still move.
  const isValidating = list.isValidating || pressed.length > 0;
  const paging = usePaging({ ...list, isValidating }, !hasEnded && loaded.length < (data?.[0]?.total ?? 0));
  return { users: pressed.reduce(afterPress, loaded), handleFollow, ...paging };
}
