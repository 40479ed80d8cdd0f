import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { useCachedVideo } from '#/media/useCachedVideo';
import { PlayingVideo } from '#/media/viewers/PlayingVideo';
import { PlaySign } from '#/media/viewers/PlaySign';
import { useAwaitedPicture } from '#/platform/pictures/awaitedPictures';
import { VideoStill } from '#/platform/pictures/VideoStill';
import { colors } from '#/ui/theme/colors';
import { useScreenSeen } from '#/ui/useScreenFocus';

/** What fills the frame of a picture or video in a chat, and on a share card. */

const fading: CSSTransitionProperties = { transitionProperty: 'opacity', transitionDuration: 300 };

interface Props {
  url: string;
  onLoaded?: () => void;
  onError?: () => void;
}

export function MediaImageContent({ url, onLoaded, onError }: Props) {
  return (
    <View style={styles.picture}>
      <Image
        source={transformImage(url)}
        onLoad={onLoaded}
        onError={onError}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

/** Plays once by itself, without sound, while it is in view. It has a player only while it plays. */
export function MediaVideoContent({
  url,
  isInView = false,
  onLoaded,
  onError,
}: Props & { isInView?: boolean }) {
  const { t } = useTranslation();
  const { localUri } = useCachedVideo(url);
  const [hasEnded, setEnded] = useState(false);
  const isInFront = useScreenSeen();
  /** Playing by a tap ends like playing by itself: with another page, or when the view moves on. */
  const moment = `${url} ${isInView} ${isInFront}`;
  const [replayedAt, setReplayedAt] = useState<string>();
  if (replayedAt && replayedAt !== moment) setReplayedAt(undefined);
  const isPlaying = replayedAt === moment || (isInView && isInFront && !hasEnded);

  function end() {
    setEnded(true);
    setReplayedAt(undefined);
  }

  return (
    <>
      <View style={styles.picture}>
        {localUri && <VideoStill uri={localUri} contentFit="cover" onLoad={onLoaded} onError={onError} />}
        {localUri && isPlaying && (
          <PlayingVideo
            key={localUri}
            uri={localUri}
            contentFit="cover"
            isMuted
            onFirstFrame={onLoaded}
            onEnd={end}
          />
        )}
      </View>
      <Animated.View style={[styles.dark, fading, { opacity: isPlaying ? 0 : 1 }]} />
      {!isPlaying && (
        <View style={styles.middle}>
          <Pressable role="button" aria-label={t('Play')} onPress={() => setReplayedAt(moment)}>
            <PlaySign size={36} />
          </Pressable>
        </View>
      )}
    </>
  );
}

export function MediaVideoPreviewContent({ url }: Props) {
  const { localUri } = useCachedVideo(url);
  const settle = useAwaitedPicture();
  return (
    <>
      {localUri && <VideoStill uri={localUri} contentFit="cover" onLoad={settle} onError={settle} />}
      <View style={[styles.middle, styles.dark]}>
        <PlaySign size={36} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  dark: { ...StyleSheet.absoluteFill, backgroundColor: colors.scrim, pointerEvents: 'none' },
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
});
