import useSWR from 'swr';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { logFailure } from '#/net/logFailure';
import { useUserStore } from '#/stores/useUserStore';
import { likeEchoApi, setCharacterLike, setFollowRole } from './profileApi';
import type { CharacterMarks } from './types';

/** The user's like and favourite of a character, wherever they are shown. A press shows at once. */
export function useCharacterMarks(character_id: string) {
  const userId = useUserStore((state) => state.userId);
  const { data: marks, mutate } = useSWR(userId && ['character marks', userId, character_id], () =>
    likeEchoApi({ character_id }),
  );

  /** Gives whether the mark is on now, once the service has said how things stand. */
  async function toggle(
    mark: keyof CharacterMarks,
    count: 'likeCounts' | 'fansCount',
    save: typeof setCharacterLike,
  ): Promise<boolean> {
    const isOn = !marks?.[mark];
    const addToCount = (step: number) =>
      getChatPreloadCache(character_id).setState((record) => ({ [count]: record[count] + step }));
    const shown = { is_liked: false, is_followed: false, ...marks, [mark]: isOn };
    addToCount(isOn ? 1 : -1);
    try {
      await mutate(
        save(character_id, isOn).then(() => shown),
        { optimisticData: shown, revalidate: false },
      );
      await mutate();
      return isOn;
    } catch (error) {
      void mutate();
      addToCount(isOn ? -1 : 1);
      logFailure('Failed to mark a character:', error);
      return false;
    }
  }

  return {
    isLiked: !!marks?.is_liked,
    isFavorite: !!marks?.is_followed,
    toggleLike: () => toggle('is_liked', 'likeCounts', setCharacterLike),
    toggleFavorite: () => toggle('is_followed', 'fansCount', setFollowRole),
  };
}
