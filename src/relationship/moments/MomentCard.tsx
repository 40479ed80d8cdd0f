import Star from 'lucide-react-native/icons/star';
import Video from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { ListPicture } from '#/platform/ListPicture';
import { relationshipAccent } from '#/relationship/levelLook';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import type { MomentItem } from './momentsApi';

interface Props {
  item: MomentItem;
  height: number;
  onPress: (item: MomentItem) => void;
  onToggleCollect: (item: MomentItem) => void;
}

/** A cell of the grid. It is recycled: what it remembers names the picture that it is about. */
export function MomentCard({ item, height, onPress, onToggleCollect }: Props) {
  const { t } = useTranslation();
  const isVideo = item.material_type === 'video';
  const picture = isVideo ? item.cover_url : item.material_url;
  const [loaded, setLoaded] = useState<string>();

  return (
    <View style={{ height }} testID="moment">
      <Pressable
        role="button"
        aria-label={isVideo ? t('Video') : t('Image')}
        onPress={() => onPress(item)}
        style={styles.cell}
      >
        {/* The house's spinner is too many views for cells that come by the dozen. */}
        {!!picture && loaded !== picture && <ActivityIndicator color={colors.textSoft} />}
        {!!picture && (
          <ListPicture
            uri={transformImage(picture)}
            recyclingKey={item.material_id}
            contentFit="cover"
            onLoadEnd={() => setLoaded(picture)}
          />
        )}
        {isVideo && (
          <View style={[styles.corner, styles.left]}>
            <Icon icon={Video} size={14} isFilled />
          </View>
        )}
      </Pressable>
      <Pressable
        role="checkbox"
        aria-label={t('Favorite')}
        aria-checked={!!item.is_collected}
        hitSlop={10}
        onPress={() => onToggleCollect(item)}
        style={[styles.corner, styles.right]}
      >
        <FavoriteStar isOn={!!item.is_collected} size={14} />
      </Pressable>
    </View>
  );
}

export const FavoriteStar = ({ isOn, size }: { isOn: boolean; size: number }) => (
  <Icon icon={Star} size={size} color={isOn ? relationshipAccent : colors.text} isFilled={isOn} />
);

const styles = StyleSheet.create({
  cell: {
    flex: 1,
    margin: 0.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surfaceHigh,
  },
  corner: {
    position: 'absolute',
    top: 8,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colors.shade,
  },
  left: { left: 8 },
  right: { right: 8 },
});
