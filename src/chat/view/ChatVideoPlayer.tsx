import { useEvent, useEventListener } from 'expo';
import { useVideoPlayer, type VideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePlayWhileSeen } from '#/media/usePlayWhileSeen';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { Loading } from '#/ui/loading/Loading';
import { useScreenSeen } from '#/ui/useScreenFocus';

interface Props {
  isInView: boolean;
  videoSource: string;
  videoSoundEnabled: boolean;
}

function rewind(player: VideoPlayer): void {
  player.pause();
  player.currentTime = 0;
}

function setSound(player: VideoPlayer, isOn: boolean): void {
  player.muted = !isOn;
}

/** Fills its parent with a video, which plays once while it is seen and then stands at its beginning. */
export function ChatVideoPlayer({ isInView, videoSource, videoSoundEnabled }: Props) {
  const player = useVideoPlayer(videoSource);
  const isSeen = useScreenSeen() && isInView;
  const [hasEnded, setEnded] = useState(false);
  if (hasEnded && !isSeen) setEnded(false);
  const { status } = useEvent(player, 'statusChange', { status: player.status });

  useEffect(() => setSound(player, videoSoundEnabled), [player, videoSoundEnabled]);
  usePlayWhileSeen(player, isInView && !hasEnded);
  useEventListener(player, 'playToEnd', () => {
    rewind(player);
    setEnded(true);
  });

  return (
    <View style={StyleSheet.absoluteFill}>
      <VideoSurface player={player} contentFit="cover" style={styles.video} />
      {status === 'loading' && (
        <View style={[StyleSheet.absoluteFill, styles.awaited]}>
          <Loading />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // In a browser a video has its own size unless it is given one.
  video: { width: '100%', height: '100%' },
  awaited: { alignItems: 'center', justifyContent: 'center' },
});
