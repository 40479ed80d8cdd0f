import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import type { TagRecord } from '#/net/types';
import { Untouched } from '#/platform/touch/Untouched';
import { resolveTagWatermarkForEntity } from '#/ui/text/tagDisplay';

interface WatermarkProps {
  tags?: TagRecord[];
  tagIds?: string[];
  isSmall?: boolean;
}

/** The sign of an event that the character or story belongs to. */
export function CardWatermark({ tags, tagIds, isSmall }: WatermarkProps) {
  const configuredTags = useConfigPersistStore((state) => state.tags);
  const { watermarkSource } = resolveTagWatermarkForEntity({ tags, tagIds, configuredTags });
  if (!watermarkSource) return null;
  return (
    <Untouched>
      <Image
        source={watermarkSource}
        recyclingKey={String(watermarkSource)}
        contentFit="contain"
        contentPosition="left"
        cachePolicy="memory-disk"
        style={[styles.watermark, isSmall && styles.small]}
      />
    </Untouched>
  );
}

const styles = StyleSheet.create({
  watermark: { width: 84, height: 33 },
  small: { width: 55, height: 21 },
});
