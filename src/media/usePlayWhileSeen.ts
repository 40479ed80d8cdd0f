import { useEventListener } from 'expo';
import type { VideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { useScreenSeen } from '#/ui/useScreenFocus';

/**
 * Plays a video until the function that it gives is called. When the user leaves the app, Android pauses what plays, and
 * leaves it so; what is still loading would begin behind their back.
 */
export function keepPlaying(player: VideoPlayer): () => void {
  player.play();
  const appStates = AppState.addEventListener('change', (state) => {
    if (state === 'active') player.play();
    else if (player.status === 'loading') player.pause();
  });
  return () => appStates.remove();
}

/**
 * Plays a video while that is wanted. Behind another page or the login screen it rests, and then goes on. Whoever
 * pauses it with the platform's controls is not overruled when they come back to the app.
 */
export function usePlayWhileSeen(player: VideoPlayer, isWanted = true, hasControls = false): void {
  const isPlaying = useScreenSeen() && isWanted;
  useEffect(() => {
    if (!isPlaying) return player.pause();
    return hasControls ? player.play() : keepPlaying(player);
  }, [player, isPlaying, hasControls]);
}

/** Calls when a video was stopped, be it by another app that took the sound; not when it waits for more of itself. */
export function useStopped(player: VideoPlayer, act: () => void): void {
  useEventListener(player, 'playingChange', ({ isPlaying }) => {
    if (!isPlaying && player.status === 'readyToPlay') act();
  });
}

/** For a video that a tap stops, and starts again. Whatever else has stopped it shows in the same way. */
export function usePlayToggle(player: VideoPlayer) {
  const [isPaused, setPaused] = useState(false);
  const isSeen = useScreenSeen();
  usePlayWhileSeen(player, !isPaused);
  useStopped(player, () => isSeen && setPaused(true));
  return { isPaused, toggle: () => setPaused(!isPaused) };
}
