import { useVideoPlayer, type VideoContentFit, VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';

interface Props {
  uri: string;
  contentFit: VideoContentFit;
}

/** Plays a short clip over and over, without sound, for as long as it is mounted. */
export function Mp4CoverPlayer({ uri, contentFit }: Props) {
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.muted = true;
    created.play();
  });
  return (
    <VideoView
      player={player}
      style={StyleSheet.absoluteFill}
      contentFit={contentFit}
      nativeControls={false}
      fullscreenOptions={{ enable: false }}
      allowsPictureInPicture={false}
    />
  );
}
