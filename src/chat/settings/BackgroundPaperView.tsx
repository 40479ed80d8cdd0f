import { Image } from 'expo-image';
import { useState } from 'react';
import { PixelRatio, StyleSheet } from 'react-native';
import { DEFAULT_CHARACTER_LIST_IMAGE_WIDTH, transformImage } from '#/media/transformImage';
import { getAppWindow } from '#/platform/appWindow';
import type { ResolvedBackground } from './useChatBackground';

const FADE_MS = 220;

/** Fills its parent with a chat's background, and fades over to another one. */
export function BackgroundPaperView({ background: { url } }: { background: ResolvedBackground }) {
  const [isAwaited] = useState(!url);
  const isSharper = getAppWindow().width * PixelRatio.get() > DEFAULT_CHARACTER_LIST_IMAGE_WIDTH;
  if (!url) return null;
  return (
    <>
      {/* The card that led here has shown it already: it is there at once. */}
      <Picture url={transformImage(url)} transition={isAwaited ? FADE_MS : 0} />
      {isSharper && <Picture url={transformImage(url, 1200)} transition={FADE_MS} />}
    </>
  );
}

const Picture = ({ url, transition }: { url: string; transition: number }) => (
  <Image
    source={url}
    contentFit="cover"
    transition={transition}
    priority="high"
    style={StyleSheet.absoluteFill}
  />
);
