import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { saveMediaToStorage } from '#/media/saveMediaToStorage';
import { transformImage } from '#/media/transformImage';
import { CapturedPicture } from '#/platform/pictures/CapturedPicture';
import { captureView, releaseCapture } from '#/platform/pictures/captureView';
import { hapticsFeedback } from '#/ui/controls/haptics';
import { WexlyLogo } from '#/ui/icons/WexlyLogo';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { QrCode } from './QrCode';

export interface CharacterCardHandle {
  /** Saves the card to the phone's gallery. */
  downloadImage(): Promise<void>;
}

interface Props {
  ref?: Ref<CharacterCardHandle>;
  characterImage: string;
  characterName: string;
  avatarUrl: string;
  shareUrl: string;
}

async function saveView(view: View): Promise<void> {
  try {
    const file = await captureView(view);
    await saveMediaToStorage(file, 'image').finally(() => releaseCapture(file));
    hapticsFeedback();
  } catch (cause) {
    throw new Error('Please try again', { cause });
  }
}

/** The card of a character, a story or a game: a sheet's preview, and the picture that it saves. */
export function CharacterCardPreview({ ref, characterImage, characterName, avatarUrl, shareUrl }: Props) {
  const { t } = useTranslation();
  const card = useRef<View>(null);
  const [isSaving, setSaving] = useState(false);
  const picture = transformImage(characterImage);

  useImperativeHandle(ref, () => ({
    async downloadImage() {
      if (!card.current) return;
      setSaving(true);
      await saveView(card.current).finally(() => setSaving(false));
    },
  }));

  return (
    <View style={styles.holder}>
      <View ref={card} collapsable={false} style={styles.card}>
        <View style={styles.ground}>
          <CapturedPicture source={picture} blurRadius={8} style={styles.blurred} />
        </View>
        <CapturedPicture source={picture} style={styles.picture} />
        <View style={styles.logo}>
          <WexlyLogo width={74} color="white" />
        </View>
        <View style={styles.band}>
          <CapturedPicture source={avatarUrl} style={styles.avatar} />
          <Text numberOfLines={2} style={styles.name}>
            {characterName}
          </Text>
          <QrCode value={shareUrl} />
        </View>
      </View>
      {isSaving && (
        <View style={styles.saving}>
          <ActivityIndicator aria-label={t('Loading')} size="large" color="white" />
          <Text style={textStyles.body}>{t('Saving image...')}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // On a short screen the card gives way, not the buttons under it.
  holder: {
    width: '90%',
    maxWidth: 330,
    height: 460,
    maxHeight: '94%',
    borderRadius: 12,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.3)',
  },
  card: { flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: 'white' },
  ground: { ...StyleSheet.absoluteFill, backgroundColor: '#0F0000BF' },
  // A blurred picture fades at its edges: they lie outside.
  blurred: { position: 'absolute', inset: -16 },
  picture: { position: 'absolute', top: 10, left: 10, right: 10, bottom: 60, borderRadius: 12 },
  logo: { position: 'absolute', right: 24, bottom: 80 },
  band: {
    position: 'absolute',
    left: 10,
    right: 10,
    bottom: 5,
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  avatar: { width: 40, height: 40, borderRadius: 20, borderWidth: 1, borderColor: colors.textMuted },
  name: { ...textStyles.body, flex: 1, marginBottom: 10, fontWeight: '500' },
  saving: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
});
