/*
 * Lets the user pick one picture from the gallery, shows it in a box, and opens a section for a
 * moving picture behind a switch. No picture is kept in local state: pickPortrait writes
 * localImage into the page store, the changed field renders the thumbnail in place of the add
 * button, and removing it writes the empty fields back. A pick ends with a local file in the
 * store, and nothing here uploads it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AddBox } from '#/create/pieces/AddBox';
import { formStyles } from '#/create/pieces/formStyles';
import { usePageStore } from '#/create/useCreatePage';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { logFailure } from '#/net/logFailure';
import { WexlySwitch } from '#/ui/controls/WexlySwitch';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { MovingPictureBox, noMovingPicture } from './MovingPictureBox';
import { PickedThumbnail } from './PicturePreview';
import { noPickedPicture, pickPortrait } from './pickedPicture';

/** The landing's tab for pictures from the gallery. */
export function UploadImage() {
  const { t } = useTranslation();
  const store = usePageStore();
  const { localImage, showUploadAdvance } = useFields(store, 'localImage', 'showUploadAdvance');
  const [, whilePicking] = useOneAtATime();

  // A cancelled pick resolves with false, so it shows no toast and leaves an earlier picture in
  // place. A failed crop doesn't get here either, as pickPortrait logs it and goes on with the
  // uncropped file.
  const pick = () =>
    pickPortrait(store, 'create upload image crop failed, fallback to original').catch((error) => {
      logFailure('Failed to pick a picture:', error);
      toastFailure(error, i18nKey('Upload Failed'));
    });

  // The switch writes the noMovingPicture fields whichever way it is flipped, so a moving picture
  // never outlasts its section.
  return (
    <View style={styles.panel}>
      <AddBox
        hint={`${t('Click to Upload Image')} \n${t('(768x1360+ px recommended)')}`}
        onAdd={() => whilePicking(pick)}
        style={styles.box}
      >
        {localImage && (
          <PickedThumbnail
            uri={localImage}
            onRemove={() => store.setState(noPickedPicture)}
            style={styles.picture}
          />
        )}
      </AddBox>
      <View style={formStyles.row}>
        <Text style={[formStyles.title, formStyles.fill]}>{t('Advanced Settings')}</Text>
        <WexlySwitch
          aria-label={t('Advanced Settings')}
          value={showUploadAdvance}
          onChange={(isOn) => store.setState({ ...noMovingPicture, showUploadAdvance: isOn })}
        />
      </View>
      {showUploadAdvance && <MovingPictureBox />}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 20 },
  box: { height: 202 },
  picture: { width: 121.2, height: 202 },
});
