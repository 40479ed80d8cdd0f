import useSWR from 'swr';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { logFailure } from '#/net/logFailure';
import { useUserStore } from '#/stores/useUserStore';
import { batchUnfollowCharacters, likeEchoApi, setCharacterLike, setFollowRole } from './profileApi';
import type { CharacterMarks } from './types';

/** The user's like and favourite of a character, wherever they are shown. A press shows at once. */
export function useCharacterMarks(character_id: string) {
  const userId = useUserStore((state) => state.userId);
  const { data: marks, mutate } = useSWR(userId && ['character marks', userId, character_id], () =>
    likeEchoApi({ character_id }),
  );
  const isLiked = !!marks?.is_liked;
  const isFavorite = !!marks?.is_followed;

  /** Gives whether the mark is on now. */
  async function press(
    change: Partial<CharacterMarks>,
    count: 'likeCounts' | 'fansCount',
    save: () => Promise<unknown>,
  ): Promise<boolean> {
    const isOn = Object.values(change).includes(true);
    const addToCount = (step: number) =>
      getChatPreloadCache(character_id).setState((record) => ({ [count]: record[count] + step }));
    const shown = { is_liked: isLiked, is_followed: isFavorite, ...change };
    addToCount(isOn ? 1 : -1);
    try {
      await mutate(
        save().then(() => shown),
        { optimisticData: shown },
      );
      return isOn;
    } catch (error) {
      addToCount(isOn ? -1 : 1);
      logFailure('Failed to mark a character:', error);
      return false;
    }
  }

  return {
    isLiked,
    isFavorite,
    toggleLike: () =>
      press({ is_liked: !isLiked }, 'likeCounts', () => setCharacterLike(character_id, !isLiked)),
    toggleFavorite: () =>
      press({ is_followed: !isFavorite }, 'fansCount', () =>
        isFavorite ? batchUnfollowCharacters([character_id]) : setFollowRole(character_id),
      ),
  };
}
