import { useNavigation } from '@react-navigation/native';
import { useEventListener } from 'expo';
import { Image } from 'expo-image';
import { useVideoPlayer, type VideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { AppState, StyleSheet } from 'react-native';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useVideoTracker } from '#/analytics/useVideoTracker';
import { logFailure } from '#/net/logFailure';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { useAuthStore } from '#/stores/useAuthStore';

interface Props {
  uri: string;
  cover: string;
  /** Otherwise it waits at its start, under the cover. */
  hasTurn: boolean;
  onFirstFrame: () => void;
  onEnd: () => void;
}

function prepare(player: VideoPlayer): void {
  player.audioMixingMode = 'mixWithOthers';
  player.bufferOptions = { preferredForwardBufferDuration: 5, minBufferForPlayback: 0.5 };
}

function setSound(player: VideoPlayer, isOn: boolean): void {
  player.muted = !isOn;
}

function rewind(player: VideoPlayer): void {
  player.pause();
  player.currentTime = 0;
}

/** A card's video. Its cover goes only once it really plays: a browser may refuse that. */
export function CardVideo({ uri, cover, hasTurn, onFirstFrame, onEnd }: Props) {
  const navigation = useNavigation();
  const player = useVideoPlayer({ uri, useCaching: true }, prepare);
  const isCovered = useAuthStore((state) => state.loginModalOpen);
  const hasSound = useChatPersistStore((state) => state.videoSoundEnabled);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isPlaying, setIsPlaying] = useState(false);
  const [hasStarted, setHasStarted] = useState(false);
  if (hasStarted && !hasTurn) setHasStarted(false);

  useVideoTracker('showcase', isPlaying);
  useEffect(() => setSound(player, hasSound), [player, hasSound]);
  useEventListener(player, 'playToEnd', onEnd);
  useEventListener(player, 'playingChange', (change) => {
    setIsPlaying(change.isPlaying);
    if (change.isPlaying) setHasStarted(true);
  });
  useEventListener(player, 'statusChange', ({ status, error }) => {
    if (status === 'readyToPlay') setIsLoaded(true);
    if (status !== 'error') return;
    logFailure('Video playback error:', error?.message);
    setIsLoaded(false);
  });

  // In the listeners themselves: a tab that has lost the focus is not drawn again, and its sound would go on.
  useEffect(() => {
    if (!hasTurn) return rewind(player);
    if (isCovered) return player.pause();
    const follow = (appState = 'active') =>
      appState === 'active' && navigation.isFocused() ? player.play() : player.pause();
    const appStates = AppState.addEventListener('change', follow);
    const removeFocus = navigation.addListener('focus', () => player.play());
    const removeBlur = navigation.addListener('blur', () => player.pause());
    follow();
    return () => {
      appStates.remove();
      removeFocus();
      removeBlur();
    };
  }, [player, navigation, hasTurn, isCovered]);

  return (
    <>
      <VideoSurface
        player={player}
        contentFit="cover"
        onFirstFrameRender={onFirstFrame}
        style={styles.fill}
      />
      <Image
        testID="cover"
        source={cover || null}
        style={[styles.fill, hasStarted && isLoaded && styles.gone]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', width: '100%', height: '100%', pointerEvents: 'none' },
  gone: { opacity: 0 },
});
