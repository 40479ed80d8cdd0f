import { Image } from 'expo-image';
import { lazy, Suspense, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { isVideoAddress } from './isVideoAddress';
import { useCachedVideo } from './useCachedVideo';
import { useIsItemVisible } from './visibleItems';

/** Few covers are clips, and lists come with the first screen. */
const Mp4CoverPlayer = lazy(async () => ({ default: (await import('./Mp4CoverPlayer')).Mp4CoverPlayer }));

/** A cover that is only scrolled past starts nothing. */
const ACTIVE_AFTER_MS = 300;

interface Props {
  animatedImageUrl?: string | null;
  /** The still picture. */
  imageUrl: string;
  /** Gives the address to load a picture from. */
  transformUrl?: (url: string) => string;
  style?: StyleProp<ViewStyle>;
  /** The key of the list item around it. */
  recyclingKey?: string;
  contentFit?: 'cover' | 'contain' | 'fill';
  /** Something is shown, or never will be. */
  onDisplayReady?: () => void;
}

/** A list item's cover: a picture, a moving picture, or a clip that plays without sound while it is seen. */
export function AnimatedCoverMedia({
  animatedImageUrl,
  imageUrl,
  transformUrl,
  style,
  recyclingKey,
  contentFit = 'cover',
  onDisplayReady,
}: Props) {
  const clip = animatedImageUrl && isVideoAddress(animatedImageUrl) ? animatedImageUrl : null;
  const still = transformUrl?.(imageUrl) ?? imageUrl;
  const moving = clip ? null : animatedImageUrl;
  return (
    <View style={style}>
      {moving ? (
        <Image
          source={pictureSource(transformUrl?.(moving) ?? moving)}
          placeholder={pictureSource(still)}
          style={StyleSheet.absoluteFill}
          recyclingKey={recyclingKey}
          contentFit={contentFit}
          placeholderContentFit={contentFit}
          cachePolicy="memory-disk"
          onLoadEnd={onDisplayReady}
        />
      ) : (
        <ListPicture
          uri={still}
          recyclingKey={recyclingKey}
          contentFit={contentFit}
          onLoadEnd={onDisplayReady}
        />
      )}
      {clip && <Clip url={clip} itemKey={recyclingKey} contentFit={contentFit} />}
    </View>
  );
}

interface ClipProps extends Required<Pick<Props, 'contentFit'>> {
  url: string;
  itemKey?: string;
}

/** Lies over the still picture as soon as there is something to play. */
function Clip({ url, itemKey, contentFit }: ClipProps) {
  const isVisible = useIsItemVisible(itemKey);
  const [hasStayed, setHasStayed] = useState(false);
  useEffect(() => {
    if (!isVisible) return;
    const timer = setTimeout(() => setHasStayed(true), ACTIVE_AFTER_MS);
    return () => {
      clearTimeout(timer);
      setHasStayed(false);
    };
  }, [isVisible]);

  const { localUri } = useCachedVideo(url, { preferLocalAfterCache: true, enabled: isVisible && hasStayed });
  return (
    <Suspense>
      {localUri && <Mp4CoverPlayer key={localUri} uri={localUri} contentFit={contentFit} />}
    </Suspense>
  );
}
