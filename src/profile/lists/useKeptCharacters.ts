import { useEffect } from 'react';
import useSWRInfinite from 'swr/infinite';
import { uniqueByKey } from '#/lib/lists';
import { FAVORITE_EVENTS, favoriteEvents } from '#/profile/favoriteEvents';
import {
  getUserFollowCharacterList,
  getUserFollowCharacterListKey,
  getUserLikeCharacterList,
  getUserLikeCharacterListKey,
} from '#/profile/profileApi';
import type { ProfileCharacter } from '#/profile/types';
import { useUserStore } from '#/stores/useUserStore';
import { usePaging } from '#/ui/scrolling/usePaging';

const PARAMS = { is_reverse: true, size: 20 };

const liked = {
  getKey: getUserLikeCharacterListKey,
  getPage: getUserLikeCharacterList,
  event: FAVORITE_EVENTS.LIKE_UPDATED,
};

const favorites = {
  getKey: getUserFollowCharacterListKey,
  getPage: getUserFollowCharacterList,
  event: FAVORITE_EVENTS.FAVORITE_UPDATED,
};

const unwrap = (record: ProfileCharacter & { character?: ProfileCharacter }) => record.character ?? record;

/** Follows what the user likes or favours anywhere in the app. */
function useKeptCharacters({ getKey, getPage, event }: typeof liked | typeof favorites) {
  const userId = useUserStore((state) => state.userId);
  const list = useSWRInfinite(userId ? getKey(userId, PARAMS) : () => null, ({ req }) => getPage(req), {
    // Nobody has followed the changes since the last visit: all its pages are read again.
    revalidateOnMount: true,
  });
  const { data, mutate } = list;
  useEffect(() => favoriteEvents.addListener(event, () => void mutate()), [event, mutate]);

  return {
    list: uniqueByKey(data?.flatMap((page) => page?.characters ?? []).map(unwrap) ?? [], 'character_id'),
    ...usePaging(list, !!data && data.length < (data[0]?.total_pages ?? 0)),
    hasFailed: !!list.error && !data,
  };
}

export const useProfileLiked = () => useKeptCharacters(liked);
export const useProfileFavorites = () => useKeptCharacters(favorites);
