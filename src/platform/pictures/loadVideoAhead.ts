import type { VideoPlayer } from 'expo-video';

export interface LoadListener {
  onReady: () => void;
  onError: () => void;
}

/** Has a player that nobody sees load a video. Gives the function that stops listening. */
export function loadVideoAhead(
  player: VideoPlayer,
  url: string,
  { onReady, onError }: LoadListener,
): () => void {
  const subscription = player.addListener('statusChange', ({ status }) => {
    if (status === 'readyToPlay' && player.duration > 0) onReady();
    if (status === 'error') onError();
  });
  // Its status tells of a failure too.
  player.replaceAsync(url).catch(() => {});
  return () => subscription.remove();
}
