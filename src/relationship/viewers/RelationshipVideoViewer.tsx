import { useNavigation } from '@react-navigation/native';
import { Image } from 'expo-image';
import Download from 'lucide-react-native/icons/download';
import Flag from 'lucide-react-native/icons/flag';
import Share2 from 'lucide-react-native/icons/share-2';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { ModalLoadingContent } from '#/media/reveal/ModalLoadingContent';
import { PhotoPermissionError, saveMediaToStorage } from '#/media/saveMediaToStorage';
import { isViewedAsVideo } from '#/media/viewers/GeneralMediaViewer';
import { LoopingVideo } from '#/media/viewers/LoopingVideo';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { VerticalGradient } from '#/platform/drawing/VerticalGradient';
import { showAlert } from '#/platform/showAlert';
import type { ViewerErrorConfig } from '#/stores/useChatModalStore';
import { Icon } from '#/ui/icons/Icon';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { showToast } from '#/ui/toasts/showToast';
import type { ViewerProps } from './ContentViewer';
import { FeedbackButtons } from './FeedbackButtons';
import { RelationshipVideoShareModal } from './RelationshipVideoShareModal';
import { useMarkRead } from './useMarkRead';
import { ViewerTip, ViewerWindow } from './ViewerWindow';

/** The share sheet must lie inside the viewer's window, or it would lie under it. */
const SHARE_HOST = 'RelationshipVideoShareModalHost';

interface MediaProps extends ViewerProps {
  /** Empty while the video is being made. */
  mediaUrl: string;
  title: string;
}

/** A romantic moment: the video, and what can be done with it. */
export function RelationshipVideoViewer({
  errorConfig,
  ...media
}: MediaProps & { errorConfig?: ViewerErrorConfig }) {
  const { characterId, rewardCode, mediaUrl, title, onClose } = media;
  useMarkRead(characterId, rewardCode);
  return (
    <ViewerWindow
      label={title}
      isTitled
      closesOnGround
      onClose={onClose}
      failure={errorConfig}
      cover={<OverlayHost name={SHARE_HOST} />}
    >
      {mediaUrl ? <Media key={mediaUrl} {...media} /> : <Waiting />}
    </ViewerWindow>
  );
}

const Waiting = () => (
  <View style={styles.waiting}>
    <ModalLoadingContent />
  </View>
);

function Media(media: MediaProps) {
  const [isLoaded, setLoaded] = useState(false);
  const isVideo = isViewedAsVideo(media.mediaUrl);
  const hasActions = isVideo && isLoaded;
  return (
    <>
      <View style={styles.middle}>
        <View style={styles.box}>
          {isVideo ? (
            <LoopingVideo uri={media.mediaUrl} hasControls={isLoaded} onFirstFrame={() => setLoaded(true)} />
          ) : (
            <Image
              source={media.mediaUrl}
              contentFit="contain"
              cachePolicy="memory-disk"
              priority="high"
              onLoad={() => setLoaded(true)}
              style={styles.media}
            />
          )}
          {!isLoaded && <Waiting />}
        </View>
        <View style={styles.feedback}>{hasActions && <FeedbackButtons {...media} />}</View>
      </View>
      <View style={styles.foot}>{hasActions && <Actions {...media} />}</View>
    </>
  );
}

function Actions({ mediaUrl, title, characterId, onClose }: MediaProps) {
  const { t } = useTranslation();
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const [isSharing, setSharing] = useState(false);
  const [isSaving, start] = useOneAtATime();

  const save = () =>
    saveMediaToStorage(mediaUrl, 'video').then(
      () => showAlert(t('Download Successful'), t('Saved to your album')),
      (error) => {
        const isRefused = error instanceof PhotoPermissionError;
        const text2 = isRefused ? t('Album permission required to save video') : t('Failed to save');
        showToast({ type: 'error', text2, topOffset: 200 });
      },
    );

  function report() {
    // The page would open under this window.
    onClose();
    navigation.navigate('ChatReport', {
      type: 'media',
      characterId,
      message: mediaUrl,
      isStory: 'false',
      isVideo: 'true',
    });
  }

  const buttons = [
    { icon: Share2, name: t('Share'), isOff: isSharing, press: () => setSharing(true) },
    {
      icon: Download,
      name: t('Save'),
      text: isSaving && t('Downloading'),
      isOff: isSaving,
      press: () => start(save),
    },
    { icon: Flag, name: t('Report'), isOff: !characterId, press: report },
  ];
  return (
    <>
      <View style={styles.shade}>
        <VerticalGradient colors={['transparent', 'rgba(0, 0, 0, 0.6)']} locations={[0, 0.56]} />
      </View>
      <View style={styles.buttons}>
        {buttons.map(({ icon, name, text, isOff, press }) => (
          <Pressable
            key={name}
            role="button"
            aria-label={name}
            disabled={isOff}
            onPress={press}
            style={[styles.button, isOff && styles.off]}
          >
            <Icon icon={icon} size={s(22)} />
            <Text numberOfLines={1} style={styles.label}>
              {text || name}
            </Text>
          </Pressable>
        ))}
      </View>
      <ViewerTip />
      <RelationshipVideoShareModal
        visible={isSharing}
        onClose={() => setSharing(false)}
        mediaUrl={mediaUrl}
        title={title}
        characterId={characterId}
        portalHostName={SHARE_HOST}
      />
    </>
  );
}

const styles = ScaledSheet.create({
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  middle: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  box: { flexShrink: 1, width: '100%', aspectRatio: 0.98 },
  media: { position: 'absolute', width: '100%', height: '100%' },
  feedback: { alignSelf: 'flex-end', height: 32, marginTop: 8, marginRight: 16 },
  foot: { minHeight: 96, gap: 14, paddingHorizontal: 16, paddingBottom: 20, pointerEvents: 'box-none' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 158, pointerEvents: 'none' },
  buttons: { flexDirection: 'row', gap: 12 },
  button: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  off: { opacity: 0.5 },
  label: { flexShrink: 1, fontSize: 14, color: 'rgba(255, 255, 255, 0.8)' },
});
