import { useVideoPlayer, type VideoContentFit } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { keepPlaying } from './usePlayWhileSeen';

interface Props {
  uri: string;
  contentFit: VideoContentFit;
}

/** Plays a short clip over and over, without sound, for as long as it is mounted. */
export function Mp4CoverPlayer({ uri, contentFit }: Props) {
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.muted = true;
  });
  // Not before the view is there: in a browser it is what plays.
  useEffect(() => keepPlaying(player), [player]);
  return (
    <VideoSurface
      player={player}
      style={styles.clip}
      contentFit={contentFit}
      fullscreenOptions={{ enable: false }}
    />
  );
}

const styles = StyleSheet.create({
  // In a browser a video has its own size unless it is given one.
  clip: { position: 'absolute', width: '100%', height: '100%' },
});
