import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, PixelRatio, StyleSheet } from 'react-native';
import { DEFAULT_CHARACTER_LIST_IMAGE_WIDTH, transformImage } from '#/media/transformImage';
import { getAppWindow } from '#/platform/drawing/appWindow';
import { hasNativeDriver } from '#/platform/drawing/hasNativeDriver';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { pictureSource } from '#/platform/pictures/pictureSource';
import type { ResolvedBackground } from './resolveBackground';

const FADE_MS = 220;

interface Props {
  background: ResolvedBackground;
  /** Of the fade, in milliseconds. */
  duration?: number;
}

/** Fills its parent with a chat's background, and fades over to another one as soon as that can be seen. */
export function BackgroundPaperView({ background, duration = FADE_MS }: Props) {
  const [{ shown, previous }, setLayers] = useState<{
    shown: ResolvedBackground;
    previous?: ResolvedBackground;
  }>({
    shown: background,
  });
  const swap = () => setLayers({ shown: background, previous: shown });
  const isNew = background.key !== shown.key;
  const isPending = isNew && !!background.url && background.key !== previous?.key;
  if (isNew && !isPending) swap();

  // One list, so that a picture that has loaded out of sight stays the same view when it is shown.
  return [
    previous && (
      <Layer
        key={previous.key}
        item={previous}
        state="leaving"
        duration={duration}
        onGone={() => setLayers({ shown })}
      />
    ),
    isPending && (
      <Layer key={background.key} item={background} state="loading" duration={duration} onLoadEnd={swap} />
    ),
    <Layer key={shown.key} item={shown} state={previous ? 'entering' : 'shown'} duration={duration} />,
  ];
}

interface LayerProps {
  item: ResolvedBackground;
  state: 'loading' | 'entering' | 'shown' | 'leaving';
  duration: number;
  /** The picture is there, or will never be. */
  onLoadEnd?: () => void;
  onGone?: () => void;
}

function Layer({ item: { url, color }, state, duration, onLoadEnd, onGone }: LayerProps) {
  const [opacity] = useState(() => new Animated.Value(state === 'shown' ? 1 : 0));
  const gone = useEffectEvent(() => onGone?.());
  useEffect(() => {
    if (state === 'loading') return;
    opacity.setValue(state === 'entering' ? 0 : 1);
    if (state === 'shown') return;
    const fade = Animated.timing(opacity, {
      toValue: state === 'entering' ? 1 : 0,
      duration,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: hasNativeDriver,
    });
    fade.start(({ finished }) => finished && gone());
    return fade.stop;
  }, [state, opacity, duration]);

  const isSharper = getAppWindow().width * PixelRatio.get() > DEFAULT_CHARACTER_LIST_IMAGE_WIDTH;
  return (
    <Animated.View
      testID={`background-${state}`}
      style={[styles.layer, { opacity, backgroundColor: color ?? undefined }]}
    >
      {/* The card that led here has shown it already: it is there at once, and a sharper one follows. */}
      {url && <ListPicture uri={transformImage(url)} contentFit="cover" onLoadEnd={onLoadEnd} />}
      {url && isSharper && (
        <Image
          source={pictureSource(transformImage(url, 1200))}
          contentFit="cover"
          transition={FADE_MS}
          priority="high"
          style={StyleSheet.absoluteFill}
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
