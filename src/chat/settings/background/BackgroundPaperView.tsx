import { Image } from 'expo-image';
import { useState } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { DEFAULT_CHARACTER_LIST_IMAGE_WIDTH, transformImage } from '#/media/transformImage';
import { getAppWindow } from '#/platform/appWindow';
import { ListPicture } from '#/platform/ListPicture';
import { pictureSource } from '#/platform/pictureSource';
import type { ResolvedBackground } from './resolveBackground';

const FADE_MS = 220;

/** Fills its parent with a chat's background, and fades over to another one. */
export function BackgroundPaperView({ background: { url, color } }: { background: ResolvedBackground }) {
  const [isAwaited] = useState(!url);
  const isSharper = getAppWindow().width * PixelRatio.get() > DEFAULT_CHARACTER_LIST_IMAGE_WIDTH;
  if (color) return <View style={[StyleSheet.absoluteFill, { backgroundColor: color }]} />;
  if (!url) return null;
  const asInLists = transformImage(url);
  return (
    <>
      {/* The card that led here has shown it already: it is there at once. */}
      {isAwaited ? <Picture url={asInLists} /> : <ListPicture uri={asInLists} contentFit="cover" />}
      {isSharper && <Picture url={transformImage(url, 1200)} />}
    </>
  );
}

const Picture = ({ url }: { url: string }) => (
  <Image
    source={pictureSource(url)}
    contentFit="cover"
    transition={FADE_MS}
    priority="high"
    style={StyleSheet.absoluteFill}
  />
);
