/** The user's like and favourite. Both show at once, and are taken back when the service doesn't take them. */
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { logFailure } from '#/net/logFailure';
import { setCharacterLike, setFollowRole } from '#/profile/profileApi';

interface Mark {
  isOn: boolean;
  count: number;
  show: (isOn: boolean, count: number) => void;
}

async function toggle({ isOn, count, show }: Mark, request: Promise<unknown>, failure: string) {
  show(!isOn, count + (isOn ? -1 : 1));
  try {
    await request;
    if (!isOn) useChatStore.getState().setShowRatingModalAfterLike(true);
  } catch (error) {
    show(isOn, count);
    logFailure(failure, error);
  }
}

export function toggleLike(character_id: string): Promise<void> {
  const { isLiked, likeCounts, setLikeStatus } = getChatPreloadCache(character_id).getState();
  const mark = { isOn: isLiked, count: likeCounts, show: setLikeStatus };
  return toggle(mark, setCharacterLike({ character_id }), 'Failed to set like:');
}

export function toggleFavorite(character_id: string): Promise<void> {
  const { isFollowed, fansCount, setFollowStatus } = getChatPreloadCache(character_id).getState();
  const mark = { isOn: isFollowed, count: fansCount, show: setFollowStatus };
  return toggle(mark, setFollowRole({ character_id }), 'Failed to set follow:');
}
