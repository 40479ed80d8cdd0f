import { useModule } from '#/lib/useModule';
import { useGreetingVideoStore } from './useGreetingVideoStore';

export const loadGreetingVideoPlayer = () => import('./GreetingVideoPlayer');

/** Stands above the navigator, and costs nothing until a greeting is played. */
export function GreetingVideoPortal() {
  const { visible, videoUrl, coverUrl, hideVideo } = useGreetingVideoStore();
  const player = useModule(visible, loadGreetingVideoPlayer);
  if (!visible || !player) return null;
  // Each video has a layer of its own, which silences its player when it goes.
  return (
    <player.GreetingVideoPlayer
      key={videoUrl}
      videoUrl={videoUrl}
      coverUrl={coverUrl}
      onComplete={hideVideo}
    />
  );
}
