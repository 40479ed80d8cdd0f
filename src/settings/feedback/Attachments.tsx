import { Image } from 'expo-image';
import { useVideoPlayer } from 'expo-video';
import ImageIcon from 'lucide-react-native/icons/image';
import Video from 'lucide-react-native/icons/video';
import X from 'lucide-react-native/icons/x';
import type { ComponentProps, ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { PlaySign } from '#/media/viewers/PlaySign';
import { VideoSurface } from '#/platform/pictures/VideoSurface';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import type { useAttachments } from './useAttachments';

export function Attachments({ images, video, hasRoom, ...act }: ReturnType<typeof useAttachments>) {
  const { t } = useTranslation();
  return (
    <View style={styles.tiles}>
      {images.map((uri, index) => (
        // Counted from the end, so that no button takes a double tap for the picture that moves up to it.
        // biome-ignore lint/suspicious/noArrayIndexKey: a picture can be picked twice
        <Attached key={images.length - index} onRemove={() => act.removeImage(index)}>
          <Image source={uri} alt={t('Image')} style={styles.fill} />
        </Attached>
      ))}
      {video ? (
        <Attached onRemove={act.removeVideo}>
          <FeedbackVideoPreview uri={video} />
          <PlaySign size={28} />
        </Attached>
      ) : (
        <AddButton icon={Video} label={t('Video')} onPress={act.addVideo} />
      )}
      {hasRoom && <AddButton icon={ImageIcon} label={t('Image')} onPress={act.addImages} />}
    </View>
  );
}

function Attached({ children, onRemove }: { children: ReactNode; onRemove: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.tile}>
      {children}
      <IconButton icon={X} label={t('Remove')} size={20} onPress={onRemove} style={styles.remove} />
    </View>
  );
}

/** Its player is released with it, which ends the playing. */
function FeedbackVideoPreview({ uri }: { uri: string }) {
  const player = useVideoPlayer(uri, (created) => {
    created.muted = true;
  });
  // Only a texture takes the tile's round corners on Android.
  return <VideoSurface player={player} contentFit="cover" nativeControls style={styles.fill} />;
}

function AddButton({ icon, label, onPress }: ComponentProps<typeof IconButton>) {
  return (
    <Pressable role="button" onPress={onPress} style={[styles.tile, styles.add]}>
      <Icon icon={icon} color={colors.textSecondary} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    width: 74,
    height: 74,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  add: { width: 'auto', minWidth: 74, paddingHorizontal: 6 },
  fill: { position: 'absolute', width: '100%', height: '100%' },
  remove: { position: 'absolute', top: 3, right: 3, borderRadius: 20, backgroundColor: colors.scrim },
  label: { ...textStyles.caption, color: colors.textSecondary },
});
