import { useEffect, useRef, useState } from 'react';
import { logFailure } from '#/net/logFailure';
import { likeEchoApi, setCharacterLike } from '#/profile/profileApi';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** One user's like of one character: for another of either, its owner is mounted anew. */
export function useCharacterLike(character_id: string, isSignedIn: boolean) {
  const [isLiked, setIsLiked] = useState(false);
  const presses = useRef({ count: 0, isBusy: false });
  const isFocused = useScreenFocus();

  // Also on the way back from the profile, which has the same heart.
  useEffect(() => {
    if (!isSignedIn || !isFocused || presses.current.isBusy) return;
    const { count } = presses.current;
    likeEchoApi({ character_id }).then(
      ({ is_liked }) => count === presses.current.count && setIsLiked(!!is_liked),
      (error) => logFailure('Failed to fetch like status:', error),
    );
  }, [character_id, isSignedIn, isFocused]);

  async function toggle(onLiked: () => void): Promise<void> {
    if (presses.current.isBusy) return;
    presses.current = { count: presses.current.count + 1, isBusy: true };
    setIsLiked(!isLiked);
    if (!isLiked) onLiked();
    const settled = await setCharacterLike({ character_id }).then(
      () =>
        likeEchoApi({ character_id }).then(
          ({ is_liked }) => !!is_liked,
          () => !isLiked,
        ),
      (error) => {
        logFailure('Failed to set like:', error);
        return isLiked;
      },
    );
    setIsLiked(settled);
    presses.current.isBusy = false;
  }

  return { isLiked, toggle };
}
