import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { transformImage } from '#/media/transformImage';
import type { TagRecord } from '#/net/types';
import { resolveTagWatermarkForEntity } from '#/ui/tagDisplay';

interface CoverProps {
  id: string;
  imageUrl: string;
  animatedImageUrl?: string;
  /** Height of the dark strip at the top. */
  topShade: number;
  onDisplayReady?: () => void;
}

const clear = 'rgba(0,0,0,0)';

/** Fills a card with its picture, darkened where texts stand on it. */
export function CardCover({ id, imageUrl, animatedImageUrl, topShade, onDisplayReady }: CoverProps) {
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
      <LinearGradient colors={['rgba(0,0,0,0.5)', clear]} style={[styles.top, { height: topShade }]} />
      <LinearGradient colors={[clear, 'black']} style={styles.bottom} />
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
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  bottom: { position: 'absolute', top: '50%', bottom: 0, left: 0, right: 0 },
  watermark: { width: 84, height: 33, pointerEvents: 'none' },
});
