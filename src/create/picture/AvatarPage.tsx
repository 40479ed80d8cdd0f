import { Image } from 'expo-image';
import Download from 'lucide-react-native/icons/download';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formStyles } from '#/create/pieces/formStyles';
import { GuidedPage } from '#/create/pieces/GuidedPage';
import { RoundButton } from '#/create/pieces/RoundButton';
import { useCreateNavigation, useCreatePage, useCreateParams, usePageStore } from '#/create/useCreatePage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { saveImageToStorage } from '#/media/pictureFiles';
import { isRemote } from '#/media/saveMediaToStorage';
import { logFailure } from '#/net/logFailure';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { useUploadImagePrompt } from './pictureUploads';
import { useCrops } from './useCrops';

/** Turns the chosen picture into the two that a character carries. The form gets both at once, or neither. */
export function AvatarPage() {
  const { t } = useTranslation();
  const { avatarImage, avatarImageKey } = useFields(usePageStore(), 'avatarImage', 'avatarImageKey');
  return (
    <GuidedPage title={t('Create Avatar')}>
      <Crops key={avatarImageKey} img={avatarImage} imgKey={avatarImageKey} />
    </GuidedPage>
  );
}

function Crops({ img, imgKey }: { img: string; imgKey: string }) {
  const { t } = useTranslation();
  const navigation = useCreateNavigation();
  const { isEdit, from } = useCreateParams();
  const { jumpTo } = useCreatePage();
  const store = usePageStore();
  const { shownImage, faceUri, isFindingFace, cropImage, cropFace } = useCrops(store, img, imgKey, !!isEdit);
  const { triggerUpload } = useUploadImagePrompt();
  const [, whileCropping] = useOneAtATime();
  const [isSaving, whileSaving] = useOneAtATime();
  const [isUploading, whileUploading] = useOneAtATime();

  async function download() {
    try {
      await saveImageToStorage(shownImage);
      showToast({ type: 'success', text2: t('Image saved') });
    } catch (error) {
      logFailure('Failed to save image:', error);
      toastFailure(error, i18nKey('Failed to save image'));
    }
  }

  async function take() {
    if (!faceUri || !shownImage || isFindingFace)
      return showToast({ type: 'error', text2: t('Please crop the avatar') });
    const { url, key } = isRemote(shownImage)
      ? { url: img, key: imgKey }
      : await triggerUpload({ originalUrl: shownImage, scene: from });
    // Another picture may have been chosen meanwhile.
    if (store.getState().avatarImageKey !== imgKey) return;
    const isNewFace = faceUri !== store.getState().face;
    store.setState({ image: url, imageKey: key, faceUri, ...(isNewFace && { face: '', faceKey: '' }) });
    if (navigation.isFocused()) jumpTo(from === 'story_image' ? 'CreateStory' : 'ProfileDetail');
  }

  const isStored = from === 'profile';
  const small = { type: 'secondary', textStyle: textStyles.small } as const;
  return (
    <>
      <ScrollView contentContainerStyle={formStyles.page}>
        <Text style={textStyles.heading}>{t('Avatar Settings')}</Text>
        <View style={styles.panel}>
          <View style={styles.left}>
            <Image source={shownImage || null} style={[styles.outlined, styles.picture]} alt="" />
            <View style={formStyles.row}>
              <WexlyButton
                {...small}
                text={t('Crop')}
                onPress={() => whileCropping(() => cropImage(navigation.isFocused))}
                style={styles.crop}
              />
              <RoundButton
                icon={Download}
                label={t('Download')}
                size={30}
                loading={isSaving}
                onPress={() => whileSaving(download)}
                style={styles.download}
              />
            </View>
          </View>
          <View style={styles.right}>
            <View style={[styles.outlined, styles.face]}>
              {!!faceUri && (
                <Image
                  source={{ uri: faceUri }}
                  style={formStyles.fill}
                  alt={t('Profile Picture')}
                  accessibilityLabel={t('Profile Picture')}
                />
              )}
              {isFindingFace && (
                <View style={formStyles.veil}>
                  <Loading size={30} />
                </View>
              )}
            </View>
            <Text style={formStyles.hint}>{t('Profile Picture')}</Text>
            <WexlyButton
              {...small}
              text={t('Crop Avatar')}
              loading={isFindingFace}
              onPress={() => whileCropping(() => cropFace(navigation.isFocused))}
              style={styles.cropFace}
            />
          </View>
        </View>
      </ScrollView>
      <View style={formStyles.footer}>
        <WexlyButton
          type="secondary"
          text={t(isStored ? 'Regenerate' : 'Back')}
          onPress={() => (isStored ? jumpTo('Create') : navigation.goBack())}
          style={formStyles.fill}
        />
        <WexlyButton
          text={t(isStored ? 'Save' : 'Next')}
          loading={isUploading}
          onPress={() =>
            whileUploading(() =>
              take().catch((error) => toastFailure(error, i18nKey('Failed to upload avatar'))),
            )
          }
          style={formStyles.fill}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  left: { width: 196, flexShrink: 1, alignItems: 'center', gap: 12 },
  right: { flex: 1, minWidth: 96, alignItems: 'center', justifyContent: 'center', gap: 10 },
  outlined: { width: '100%', borderWidth: 1, borderColor: colors.outline, overflow: 'hidden' },
  picture: { aspectRatio: 9 / 16, borderRadius: 10 },
  face: { aspectRatio: 1, borderRadius: 999 },
  crop: { height: 30, minWidth: 108 },
  download: { backgroundColor: colors.surface },
  cropFace: { height: 30, minWidth: 78 },
});
