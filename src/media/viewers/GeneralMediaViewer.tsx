import { Image } from 'expo-image';
import X from 'lucide-react-native/icons/x';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '#/i18n/useTranslation';
import { ModalLoadingContent } from '#/media/reveal/ModalLoadingContent';
import { MysteryOpeningView } from '#/media/reveal/MysteryOpeningView';
import { RelationshipErrorView } from '#/media/reveal/RelationshipErrorView';
import { useMysteryReveal } from '#/media/reveal/useMysteryReveal';
import { ViewerGround } from '#/media/reveal/ViewerGround';
import { Untouched } from '#/platform/touch/Untouched';
import type { ViewerErrorConfig } from '#/stores/useChatModalStore';
import { IconButton } from '#/ui/controls/IconButton';
import { Backdrop } from '#/ui/overlays/Backdrop';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { LoopingVideo } from './LoopingVideo';

interface ContentProps {
  onClose: () => void;
  /** Until there is one, the viewer says that it is being prepared. */
  mediaUrl?: string | null;
  title?: string;
  /** An opening plays before the media shows. */
  isMystery?: boolean;
  /** Says that the media could not be made, and what the user gets instead. */
  errorConfig?: ViewerErrorConfig | null;
}

const DOUBLE_TAP_MS = 300;

export const isViewedAsVideo = (address: string): boolean =>
  /\.(mp4|webm|mov|avi|mkv)$/i.test(address) || address.includes('video');

/** One picture or video over the whole screen. */
export function GeneralMediaViewer({ visible, ...content }: ContentProps & { visible: boolean }) {
  const { t } = useTranslation();
  const { title, mediaUrl } = content;
  return (
    <ModalWindow
      open={visible}
      onRequestClose={content.onClose}
      aria-label={title || t(mediaUrl && isViewedAsVideo(mediaUrl) ? 'Video' : 'Image')}
      front={<ToastHost />}
    >
      <Content {...content} />
    </ModalWindow>
  );
}

function Content({ onClose, mediaUrl, title, isMystery = false, errorConfig }: ContentProps) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  const [loadedPicture, setLoadedPicture] = useState<string>();
  const isVideo = !!mediaUrl && isViewedAsVideo(mediaUrl);
  const hasArrived = !!mediaUrl && (isVideo || loadedPicture === mediaUrl);
  const { isRevealed, isOpening, finishOpening } = useMysteryReveal(isMystery, hasArrived);

  if (isOpening) return <MysteryOpeningView onFinish={finishOpening} />;
  if (errorConfig) return <RelationshipErrorView onClose={onClose} {...errorConfig} />;
  return (
    <>
      <ViewerGround />
      <Backdrop onPress={onClose} />
      {mediaUrl && !hasArrived ? (
        <Image
          source={mediaUrl}
          cachePolicy="memory-disk"
          priority="high"
          onLoad={() => setLoadedPicture(mediaUrl)}
          style={styles.preloader}
        />
      ) : null}
      <View style={[styles.header, { marginTop: top }]}>
        <Untouched>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </Untouched>
        <IconButton icon={X} label={t('Close')} onPress={onClose} style={styles.close} />
      </View>
      <View style={[styles.area, !hasArrived && styles.untouched]}>
        {!hasArrived && <ModalLoadingContent />}
        {hasArrived && isRevealed && isVideo && <Video key={mediaUrl} url={mediaUrl} />}
        {hasArrived && isRevealed && !isVideo && <Picture url={mediaUrl} onDoubleTap={onClose} />}
      </View>
    </>
  );
}

function Picture({ url, onDoubleTap }: { url: string; onDoubleTap: () => void }) {
  const lastTap = useRef(0);
  function tap() {
    if (Date.now() - lastTap.current < DOUBLE_TAP_MS) onDoubleTap();
    lastTap.current = Date.now();
  }
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={tap} style={styles.area} testID="viewed-picture">
      <Image
        source={url}
        contentFit="contain"
        cachePolicy="memory-disk"
        priority="high"
        style={styles.area}
      />
    </Pressable>
  );
}

function Video({ url }: { url: string }) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <>
      <LoopingVideo uri={url} />
      <Untouched style={[styles.tipPlace, { bottom: bottom + 24 }]}>
        <Text style={styles.tip}>{t("🔔Tip: You'll find it later on the character's main page.")}</Text>
      </Untouched>
    </>
  );
}

const styles = StyleSheet.create({
  preloader: { position: 'absolute', width: 1, height: 1, opacity: 0 },
  header: { height: 44, justifyContent: 'center', pointerEvents: 'box-none' },
  title: { ...textStyles.large, marginHorizontal: 56, textAlign: 'center' },
  close: { position: 'absolute', right: 16 },
  area: { flex: 1, cursor: 'auto' },
  untouched: { pointerEvents: 'none' },
  tipPlace: { position: 'absolute', left: 24, right: 24 },
  tip: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: colors.textSoft },
});
