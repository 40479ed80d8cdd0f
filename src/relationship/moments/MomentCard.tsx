import Star from 'lucide-react-native/icons/star';
import Video from 'lucide-react-native/icons/video';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { transformImage } from '#/media/transformImage';
import { ListPicture } from '#/platform/pictures/ListPicture';
import { relationshipAccent } from '#/relationship/levelLook';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import type { MomentItem } from './momentsApi';

interface Props {
  item: MomentItem;
  height: number;
  onPress: (item: MomentItem) => void;
  onToggleCollect: (item: MomentItem) => void;
}

/** A cell of the grid. */
export function MomentCard({ item, height, onPress, onToggleCollect }: Props) {
  const { t } = useTranslation();
  const isVideo = item.material_type === 'video';
  const picture = isVideo ? item.cover_url : item.material_url;

  return (
    <View style={{ height }} testID="moment">
      <Pressable
        role="button"
        aria-label={isVideo ? t('Video') : t('Image')}
        onPress={() => onPress(item)}
        style={styles.cell}
      >
        {!!picture && <Picture id={item.material_id} uri={transformImage(picture)} />}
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

/** Most pictures come sooner: their cells are spared drawing a spinner and taking it away again. */
const SPINNER_AFTER_MS = 300;

function Picture({ id, uri }: { id: string; uri: string }) {
  /** Cells are recycled, so both of these name the picture that they are about. */
  const loaded = useRef<string>(undefined);
  const [late, setLate] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => loaded.current !== uri && setLate(uri), SPINNER_AFTER_MS);
    return () => clearTimeout(timer);
  }, [uri]);

  function onLoadEnd() {
    loaded.current = uri;
    if (late) setLate(undefined);
  }

  return (
    <>
      {late === uri && <Loading />}
      <ListPicture uri={uri} recyclingKey={id} contentFit="cover" onLoadEnd={onLoadEnd} />
    </>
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
