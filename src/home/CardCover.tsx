import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { transformImage } from '#/media/transformImage';
import type { TagRecord } from '#/net/types';
import { VerticalGradient } from '#/platform/VerticalGradient';
import { resolveTagWatermarkForEntity } from '#/ui/text/tagDisplay';

interface CoverProps {
  id: string;
  imageUrl: string;
  animatedImageUrl?: string;
  onDisplayReady?: () => void;
}

const clear = 'rgba(0,0,0,0)';

/** A dark strip at the top, and the lower half darker and darker. */
const shade = {
  colors: ['rgba(0,0,0,0.5)', clear, clear, 'black'],
  locations: [0, 32 / 310, 0.5, 1],
} as const;

/** Fills a card with its picture, darkened where texts stand on it. */
export function CardCover({ id, imageUrl, animatedImageUrl, onDisplayReady }: CoverProps) {
  return (
    <>
      <AnimatedCoverMedia
        imageUrl={imageUrl}
        animatedImageUrl={animatedImageUrl}
        transformUrl={transformImage}
        recyclingKey={id}
        style={StyleSheet.absoluteFill}
        onDisplayReady={onDisplayReady}
      />
      <VerticalGradient {...shade} />
    </>
  );
}

interface WatermarkProps {
  tags?: TagRecord[];
  tagIds?: string[];
}

/** The sign of an event that the character or story belongs to. */
export function CardWatermark({ tags, tagIds }: WatermarkProps) {
  const configuredTags = useConfigPersistStore((state) => state.tags);
  const { watermarkSource } = resolveTagWatermarkForEntity({ tags, tagIds, configuredTags });
  if (!watermarkSource) return null;
  return (
    <Image
      source={watermarkSource}
      contentFit="contain"
      contentPosition="left"
      cachePolicy="memory-disk"
      style={styles.watermark}
    />
  );
}

const styles = StyleSheet.create({
  watermark: { width: 84, height: 33, pointerEvents: 'none' },
});
