import { Image } from 'expo-image';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useVideoTracker } from '#/analytics/useVideoTracker';
import { useTranslation } from '#/i18n/useTranslation';
import { ViewerGround } from '#/media/reveal/ViewerGround';
import { WatermarkSwitch } from '#/media/sharing/WatermarkSwitch';
import { useCachedVideo } from '#/media/useCachedVideo';
import { LoopingVideo } from '#/media/viewers/LoopingVideo';
import { IconButton } from '#/ui/controls/IconButton';
import { Loading } from '#/ui/loading/Loading';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { MomentActions, type MomentHandlers } from './MomentActions';

type Props = MomentHandlers & { onClose: () => void };

/** One moment over the whole screen, with or without its watermark. */
export function MomentMediaViewer({ onClose, ...handlers }: Props) {
  const { item } = handlers;
  const { t, language } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  const [isClean, setClean] = useState(false);
  const [isLoaded, setLoaded] = useState(false);
  const isVideo = item.material_type === 'video';
  const url = (!isClean && item.watermark_material_url) || item.material_url;
  const { localUri } = useCachedVideo(url, { enabled: isVideo });
  const hasSound = useChatPersistStore((state) => state.videoSoundEnabled);
  useVideoTracker('moment', isVideo);

  return (
    <BaseModal
      open
      needFocus
      portalName="MomentMediaViewer"
      backgroundColor="transparent"
      onClose={onClose}
      aria-label={t('Moments')}
    >
      <ViewerGround />
      <View style={[styles.page, { paddingTop: top + 12, paddingBottom: bottom + 12 }]}>
        <View style={styles.header}>
          <View style={styles.switch}>
            <WatermarkSwitch value={isClean} onChange={setClean} absolute={false} />
          </View>
          <IconButton icon={X} label={t('Close')} onPress={onClose} />
        </View>
        <View style={styles.area}>
          {!isLoaded && <Loading size={40} />}
          {isVideo ? (
            localUri && (
              <LoopingVideo
                key={localUri}
                uri={localUri}
                hasControls={false}
                isMuted={!hasSound}
                onFirstFrame={() => setLoaded(true)}
              />
            )
          ) : (
            <Image
              source={url}
              contentFit="contain"
              cachePolicy="memory-disk"
              priority="high"
              onLoad={() => setLoaded(true)}
              style={styles.media}
            />
          )}
          {isLoaded && <MomentActions {...handlers} file={localUri ?? url} />}
        </View>
        <Text style={styles.time}>
          {isLoaded && `${t('Time :')} ${new Date(item.created_at * 1000).toLocaleString(language)}`}
        </Text>
      </View>
    </BaseModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: 'stretch', gap: 8, paddingHorizontal: 10 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 6 },
  switch: { flex: 1 },
  area: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  media: { position: 'absolute', width: '100%', height: '100%' },
  time: { minHeight: 22, fontSize: 15, color: colors.text, textAlign: 'center' },
});
