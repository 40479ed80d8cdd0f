import type { VideoPlayer } from 'expo-video';
import type { LoadListener } from './loadVideoAhead';

/** In a browser a player loads nothing until a view shows it: the file is fetched for it. */
export function loadVideoAhead(
  player: VideoPlayer,
  url: string,
  { onReady, onError }: LoadListener,
): () => void {
  const stopped = new AbortController();
  let copy = '';
  player.replace(url);
  (async () => {
    const answer = await fetch(url, { signal: stopped.signal });
    if (!answer.ok) throw new Error(`The video could not be loaded: ${answer.status}`);
    const file = await answer.blob();
    // Only a player without a view has the duration 0. One that is playing keeps its source.
    if (stopped.signal.aborted || player.duration !== 0) return;
    copy = URL.createObjectURL(file);
    player.replace(copy);
    onReady();
  })().catch(() => stopped.signal.aborted || onError());
  return () => {
    stopped.abort();
    URL.revokeObjectURL(copy);
  };
}
