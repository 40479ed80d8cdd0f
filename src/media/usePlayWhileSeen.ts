import type { VideoPlayer } from 'expo-video';
import { useEffect } from 'react';
import { useScreenSeen } from '#/ui/useScreenFocus';

/** Plays a video while that is wanted. Behind another page or the login screen it rests, and then goes on. */
export function usePlayWhileSeen(player: VideoPlayer, isWanted = true): void {
  const isPlaying = useScreenSeen() && isWanted;
  useEffect(() => {
    if (isPlaying) player.play();
    else player.pause();
  }, [player, isPlaying]);
}
