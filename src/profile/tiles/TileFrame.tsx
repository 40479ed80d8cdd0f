import { Image } from 'expo-image';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Pin from 'lucide-react-native/icons/pin';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { getWinnerBadgeSource } from '#/campaigns/winnerBadge';
import { useTranslation } from '#/i18n/useTranslation';
import { AnimatedCoverMedia } from '#/media/AnimatedCoverMedia';
import { transformImage } from '#/media/transformImage';
import type { CharacterInfo } from '#/net/types';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { pictureSource } from '#/platform/pictures/pictureSource';
import { CardWatermark } from '#/ui/icons/CardWatermark';
import { Icon } from '#/ui/icons/Icon';
import { formatNumber } from '#/ui/text/counts';
import { colors } from '#/ui/theme/colors';

const shade = { colors: ['rgba(0,0,0,0)', 'rgba(0,0,0,0.8)'], locations: [0, 1] } as const;

interface Props {
  record: Pick<CharacterInfo, 'image_url' | 'animated_image_url' | 'tags' | 'tag_ids' | 'badges'>;
  name: string;
  wrapsName?: boolean;
  count?: number;
  countIcon?: ComponentProps<typeof Icon>['icon'];
  /** The cover is blurred, and lies under this colour. */
  veil?: string | false;
  /** At the top left. */
  badges?: ReactNode;
  isPinned?: boolean;
  /** Keeps the lower right corner free. */
  hasMenu?: boolean;
  /** While tiles are being chosen. */
  isChecked?: boolean;
  onPress: () => void;
  /** Lies over the tile. */
  children?: ReactNode;
}

/** What all tiles of a profile have in common: a cover with a name and a count on it. */
export function TileFrame({
  record,
  name,
  wrapsName,
  count,
  countIcon = MessageCircle,
  veil,
  badges,
  isPinned,
  hasMenu,
  isChecked,
  onPress,
  children,
}: Props) {
  const { t } = useTranslation();
  const { image_url, animated_image_url, tags, tag_ids } = record;
  const winnerBadge = getWinnerBadgeSource(record.badges);
  return (
    <View testID="tile" style={styles.tile}>
      <Pressable
        role={isChecked === undefined ? 'link' : 'checkbox'}
        aria-checked={isChecked}
        onPress={onPress}
        style={styles.face}
      >
        {veil ? (
          <BlurredCover url={image_url} veil={veil} />
        ) : (
          !!image_url && (
            <AnimatedCoverMedia
              imageUrl={image_url}
              animatedImageUrl={animated_image_url}
              transformUrl={transformImage}
              recyclingKey={image_url}
              style={StyleSheet.absoluteFill}
            />
          )
        )}
        <View style={[styles.caption, hasMenu && styles.besideMenu]}>
          <VerticalGradient {...shade} />
          <CardWatermark tags={tags} tagIds={tag_ids} isSmall />
          <View style={styles.line}>
            <Text numberOfLines={wrapsName ? undefined : 1} maxFontSizeMultiplier={1.3} style={styles.name}>
              {name}
            </Text>
            {winnerBadge && <Image source={winnerBadge} style={styles.winner} />}
          </View>
          <View style={styles.line}>
            <Icon icon={countIcon} size={12} color={colors.textSecondary} />
            <Text style={styles.count}>{formatNumber(count)}</Text>
          </View>
        </View>
        {badges && <View style={styles.badges}>{badges}</View>}
        {isPinned && (
          <View role="img" aria-label={t('Is pinned')} style={styles.pin}>
            <Icon icon={Pin} size={12} isFilled />
          </View>
        )}
      </Pressable>
      {children}
    </View>
  );
}

/** The picture itself is blurred, and stands still: Android can't blur what lies behind a view. */
const BlurredCover = ({ url, veil }: { url: string; veil: string }) => (
  <>
    <Image
      source={pictureSource(transformImage(url))}
      recyclingKey={url}
      blurRadius={25}
      style={StyleSheet.absoluteFill}
    />
    <View style={[StyleSheet.absoluteFill, { backgroundColor: veil }]} />
  </>
);

const styles = StyleSheet.create({
  tile: { flex: 1, borderRadius: 4, overflow: 'hidden', backgroundColor: colors.surface },
  face: { flex: 1, justifyContent: 'flex-end' },
  caption: { gap: 3, padding: 8, paddingTop: 28 },
  besideMenu: { paddingRight: 32 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, fontSize: 12, fontWeight: '500', color: colors.text },
  winner: { width: 16, height: 16 },
  count: { fontSize: 11, color: colors.textSecondary },
  badges: { position: 'absolute', top: 4, left: 4, gap: 4, alignItems: 'flex-start' },
  pin: {
    position: 'absolute',
    top: 4,
    right: 4,
    padding: 3,
    borderRadius: 9,
    backgroundColor: colors.accent,
  },
});
