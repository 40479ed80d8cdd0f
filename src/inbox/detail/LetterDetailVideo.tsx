import { useVideoPlayer } from 'expo-video';
import { useEffect, useLayoutEffect } from 'react';
import { View } from 'react-native';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { useScreenSeen } from '#/ui/useScreenFocus';

export function LetterDetailVideo({ url }: { url: string }) {
  const player = useVideoPlayer(url);
  const isSeen = useScreenSeen();
  useEffect(() => {
    if (!isSeen) player.pause();
  }, [player, isSeen]);
  // A layout effect ends before the player is released.
  useLayoutEffect(
    () => () => {
      try {
        player.pause();
      } catch (error) {
        console.warn('Failed to pause notification video:', error);
      }
    },
    [player],
  );
  return (
    <View style={styles.card}>
      <VideoSurface player={player} contentFit="contain" nativeControls style={styles.video} />
    </View>
  );
}

const styles = ScaledSheet.create({
  card: { height: 240, borderRadius: 16, overflow: 'hidden', backgroundColor: colors.shade },
  video: { width: '100%', height: '100%' },
});
