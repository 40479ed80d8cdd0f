import { Image } from 'expo-image';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getMediaKind } from '#/create/mediaTypes';
import { AddBox } from '#/create/pieces/AddBox';
import { formStyles } from '#/create/pieces/formStyles';
import { RoundButton } from '#/create/pieces/RoundButton';
import { usePageStore } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { Mp4CoverPlayer } from '#/media/Mp4CoverPlayer';
import { pickPictureOrVideo } from '#/platform/files/mediaPicker';
import { Loading } from '#/ui/loading/Loading';
import { textStyles } from '#/ui/theme/textStyles';
import { showToast } from '#/ui/toasts/showToast';
import { findObjection, withTrueExtension } from './movingPicture';
import { useUploadGIF } from './pictureUploads';

export const noMovingPicture = { localGIFImage: '', gifImage: '', gifImageKey: '', gifUploadLoading: false };

/** A GIF, WebP or MP4 for the character's card. It is uploaded at once. */
export function MovingPictureBox() {
  const { t } = useTranslation();
  const store = usePageStore();
  const { localGIFImage, gifUploadLoading } = useFields(store, 'localGIFImage', 'gifUploadLoading');
  const { triggerUploadGIF } = useUploadGIF();

  function fail(text2: string) {
    store.setState(noMovingPicture);
    showToast({ type: 'error', text2 });
  }

  async function pick() {
    store.setState({ gifUploadLoading: true });
    let uri = '';
    // The switch, or a reset, may have cleared it since.
    const isWanted = () => store.getState().localGIFImage === uri;
    try {
      const picked = await pickPictureOrVideo();
      if (!picked) return store.setState({ gifUploadLoading: false });
      const objection = await findObjection(picked);
      if (objection) return fail(t(objection));
      uri = await withTrueExtension(picked);
      store.setState({ localGIFImage: uri });
      const { key, url } = await triggerUploadGIF(uri);
      if (isWanted()) store.setState({ gifImage: url, gifImageKey: key, gifUploadLoading: false });
    } catch {
      if (isWanted()) fail(t('Upload Failed'));
    }
  }

  return (
    <View style={styles.section}>
      <View>
        <AddBox hint={t('Upload Dynamic Character (GIF/MP4/WebP)')} onAdd={pick} style={styles.box}>
          {localGIFImage && (
            <>
              <MovingPicture key={localGIFImage} uri={localGIFImage} />
              <RoundButton
                icon={X}
                label={t('Remove')}
                onPress={() => store.setState(noMovingPicture)}
                style={formStyles.topRight}
              />
            </>
          )}
        </AddBox>
        {gifUploadLoading && (
          <View style={[formStyles.veil, styles.veil]}>
            <Loading size={30} />
          </View>
        )}
      </View>
      <Text style={textStyles.caption}>
        {t(
          "For best results, use a high-resolution GIF or MP4 / WebP (9:16) to make your character's home page photo dynamic",
        )}
      </Text>
    </View>
  );
}

function MovingPicture({ uri }: { uri: string }) {
  const [kind, setKind] = useState<string>();
  useEffect(() => {
    getMediaKind(uri).then(setKind);
  }, [uri]);
  return (
    <View style={styles.picture}>
      {kind === 'mp4' && <Mp4CoverPlayer uri={uri} contentFit="cover" />}
      {kind !== undefined && kind !== 'mp4' && <Image source={{ uri }} style={formStyles.fill} alt="" />}
    </View>
  );
}

const HEIGHT = 142;

const styles = StyleSheet.create({
  section: { gap: 10 },
  box: { height: HEIGHT },
  veil: { borderRadius: 10 },
  picture: { width: (HEIGHT * 9) / 16, height: HEIGHT },
});
