import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import type { ChatMessage } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { QrCode } from '#/media/sharing/QrCode';
import { transformImage } from '#/media/transformImage';
import { logFailure } from '#/net/logFailure';
import { AwaitedPicturesContext } from '#/platform/pictures/awaitedPictures';
import { CapturedPicture } from '#/platform/pictures/CapturedPicture';
import { captureView, releaseCapture } from '#/platform/pictures/captureView';
import { WexlyLogo } from '#/ui/icons/WexlyLogo';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { AppChatMessageShare } from './AppChatMessageShare';

const WIDTH = 450;
/** For the card to be drawn, and at most for its pictures to come. */
const DRAWING_MS = 100;
const PICTURES_MS = 5000;

interface Props {
  chatKey: string;
  messages: (ChatMessage & { id: string })[];
  /** What the QR code says. The card is captured again for each. */
  link: string;
  onImageGenerated: (file: string) => void;
}

/** The card of chosen messages. Nobody sees it here: it is laid out only to be captured. */
export function AppChatListShare({ chatKey, messages, link, onImageGenerated }: Props) {
  const { t } = useTranslation();
  const { nickname, faceUrl, imageUrl } = useStore(getChatPreloadCache(chatKey));
  const card = useRef<View>(null);
  const ground = imageUrl ? transformImage(imageUrl, WIDTH, 10) : '';
  const [awaited, setAwaited] = useState(0);
  const isReady = awaited === 0;

  const captured = useEffectEvent(onImageGenerated);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another link is another picture
  useEffect(() => {
    let isCurrent = true;
    const capture = () =>
      captureView(card.current!).then(
        (file) => (isCurrent ? captured(file) : releaseCapture(file)),
        (error) => logFailure('Generate image failed:', error),
      );
    const timer = setTimeout(capture, isReady ? DRAWING_MS : PICTURES_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [isReady, link]);

  return (
    <AwaitedPicturesContext value={setAwaited}>
      <View aria-hidden style={styles.unseen}>
        <View ref={card} collapsable={false} style={[styles.card, !ground && styles.plain]}>
          {ground ? <CapturedPicture source={ground} blurRadius={8} style={styles.ground} /> : null}
          <View style={styles.dark} />
          <View style={styles.header}>
            {faceUrl ? <CapturedPicture source={faceUrl} style={styles.face} /> : null}
            <Text style={styles.title}>
              {t('My chat with {{name}}', { name: nickname || t('the character') })}
            </Text>
          </View>
          <View style={styles.messages}>
            {messages.map((row) => (
              <AppChatMessageShare key={row.id} chatKey={chatKey} row={row} />
            ))}
          </View>
          <View style={styles.footer}>
            <CapturedPicture
              source={require('#/assets/images/logo/splash-onboarding.webp')}
              style={styles.icon}
            />
            <View style={styles.brand}>
              <WexlyLogo width={62} color="white" />
              <Text style={styles.tagline}>{t('Live Your Story')}</Text>
            </View>
            <QrCode value={link} />
          </View>
        </View>
      </View>
    </AwaitedPicturesContext>
  );
}

const styles = StyleSheet.create({
  unseen: { ...StyleSheet.absoluteFill, zIndex: -1, opacity: 0, overflow: 'hidden', pointerEvents: 'none' },
  card: { position: 'absolute', width: WIDTH, padding: 16, gap: 16, borderRadius: 12, overflow: 'hidden' },
  plain: { backgroundColor: 'rgba(0, 0, 0, 0.65)' },
  // A blurred picture fades at its edges: they lie outside.
  ground: { position: 'absolute', inset: -16 },
  dark: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.85)' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  face: { width: 32, height: 32, borderRadius: 16 },
  title: { ...textStyles.label, flexShrink: 1, minWidth: 0 },
  messages: {
    minHeight: 200,
    padding: 12,
    gap: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.textDisabled,
  },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 48, height: 48, borderRadius: 8 },
  brand: { flex: 1, gap: 2 },
  tagline: { fontSize: 8, color: colors.text },
});
