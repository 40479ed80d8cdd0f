import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { usePlayWhileSeen } from '#/media/usePlayWhileSeen';

interface Props {
  uri: string;
  /** The platform's own. */
  hasControls?: boolean;
  isMuted?: boolean;
  onFirstFrame?: () => void;
}

function setMuted(player: VideoPlayer, isMuted: boolean): void {
  player.muted = isMuted;
}

/** A viewer's video: fitted whole into its parent, and played again and again. */
export function LoopingVideo({ uri, hasControls = true, isMuted = false, onFirstFrame }: Props) {
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
  });
  useEffect(() => setMuted(player, isMuted), [player, isMuted]);
  usePlayWhileSeen(player);
  return (
    <VideoView
      player={player}
      contentFit="contain"
      nativeControls={hasControls}
      allowsPictureInPicture={false}
      playsInline
      onFirstFrameRender={onFirstFrame}
      style={styles.video}
    />
  );
}

const styles = StyleSheet.create({ video: { position: 'absolute', width: '100%', height: '100%' } });
