import Download from 'lucide-react-native/icons/download';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { ViewerGround } from '#/media/reveal/ViewerGround';
import { WatermarkSwitch } from '#/media/sharing/WatermarkSwitch';
import { FittedMedia } from '#/media/viewers/MediaPreview';
import { logFailure } from '#/net/logFailure';
import { useAppWindow } from '#/platform/drawing/appWindow';
import { IconButton } from '#/ui/controls/IconButton';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import BaseModal from '#/ui/overlays/BaseModal';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { addressToShare, type ChatShareMedia } from './mediaItems';
import { saveChatMedia } from './saveChatMedia';

const ALBUM = 'Wexly';

interface Props {
  open: boolean;
  onClose: () => void;
  media: ChatShareMedia;
}

/** Saves a picture or video to the app's album, with its watermark or without. */
export function ChatMediaDownloadViewer({ open, onClose, media }: Props) {
  const { t } = useTranslation();
  return (
    <BaseModal open={open} onClose={onClose} portalName="ChatMediaDownloadViewer" aria-label={t('Download')}>
      <Content media={media} onClose={onClose} />
    </BaseModal>
  );
}

function Content({ media, onClose }: Omit<Props, 'open'>) {
  const { t } = useTranslation();
  const { width, height } = useAppWindow();
  const [isWatermarkRemoved, setWatermarkRemoved] = useState(false);
  const [isSaving, start] = useOneAtATime();
  const url = addressToShare(media, isWatermarkRemoved);
  const kind = media.content_type;

  async function save(isAwaited: () => boolean) {
    const prefix = kind === 'video' ? 'wexly_video' : 'wexly_img';
    await saveChatMedia({ url, kind, prefix, album: ALBUM, plea: t('Album permission is required') }).then(
      (isSaved) => isSaved && isAwaited() && onClose(),
      (error) => {
        logFailure('Download failed:', error);
        showToast({ type: 'error', text2: t('Failed to save'), topOffset: 200 });
      },
    );
  }

  const card = { marginTop: width * 0.1, width: Math.min(height * 0.38, width * 0.9), height: height * 0.6 };
  return (
    <>
      <ViewerGround />
      <View style={[styles.card, card]}>
        <FittedMedia url={url} contentType={kind} />
      </View>
      <Pressable
        role="button"
        aria-label={t('Download')}
        aria-busy={isSaving}
        onPress={() => start(save)}
        style={[styles.button, isSaving && styles.saving]}
      >
        {isSaving ? <Loading color="white" /> : <Icon icon={Download} />}
        {!isSaving && <Text style={styles.label}>{t('Download')}</Text>}
      </Pressable>
      <View style={styles.bar}>
        <View style={styles.switch}>
          {!media.forceWithoutWatermark && (
            <WatermarkSwitch absolute={false} value={isWatermarkRemoved} onChange={setWatermarkRemoved} />
          )}
        </View>
        <IconButton icon={X} label={t('Close')} onPress={onClose} />
      </View>
      <ToastHost />
    </>
  );
}

const styles = ScaledSheet.create({
  bar: {
    position: 'absolute',
    top: 50,
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  switch: { flex: 1 },
  card: { borderRadius: 12, overflow: 'hidden' },
  button: {
    minWidth: 220,
    minHeight: 44,
    marginTop: 64,
    paddingHorizontal: 24,
    borderRadius: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: colors.surfaceHigh,
  },
  saving: { opacity: 0.6 },
  label: { ...textStyles.body, fontWeight: '500' },
});
