import { useState } from 'react';
import { noPickedPicture } from '#/create/picture/pickedPicture';
import { formStyles } from '#/create/pieces/formStyles';
import { PictureBox } from '#/create/pieces/PictureBox';
import { TextField } from '#/create/pieces/TextField';
import { useCreateStore } from '#/create/stores/useCreateStore';
import { useCreateNavigation, useCreatePage, useCreateParams } from '#/create/useCreatePage';
import { useTranslation } from '#/i18n/useTranslation';
import { useFields } from '#/lib/useFields';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { getCastStore } from './getCastStore';

/** The role that the user plays in a story. The story learns of it only with "Confirm". */
export function StoryUser() {
  const { t } = useTranslation();
  const navigation = useCreateNavigation();
  const { isEdit, from } = useCreateParams();
  const { jumpTo } = useCreatePage();
  const roleStore = getCastStore(!!isEdit, from);
  const pictureStore = useCreateStore(!!isEdit, 'story_user_image');
  const [saved] = useState(roleStore.getState);
  const [name, setName] = useState(saved.user_role_name);
  const [profile, setProfile] = useState(saved.user_role_profile);
  const [savedPicture, setSavedPicture] = useState({
    key: saved.user_role_image,
    url: saved.user_role_image_url,
  });
  const picked = useFields(pictureStore, 'avatarImage', 'avatarImageKey');
  const key = picked.avatarImageKey || savedPicture.key;
  const url = picked.avatarImage || savedPicture.url;

  function editPicture() {
    // As if it had just been uploaded: who keeps it uploads nothing.
    pictureStore.setState({
      localImage: url,
      uploadImage: url,
      uploadLastImageKey: url,
      avatarImage: url,
      uploadImageKey: key,
      avatarImageKey: key,
    });
    jumpTo('Create', { isEdit, from: 'story_user_image', returnFrom: from });
  }

  function deletePicture() {
    pictureStore.setState({ ...noPickedPicture, avatarImage: '', avatarImageKey: '' });
    setSavedPicture({ key: '', url: '' });
  }

  function confirm() {
    if (!navigation.isFocused()) return;
    roleStore.setState({
      user_role_name: name,
      user_role_profile: profile,
      user_role_image: key,
      user_role_image_url: url,
    });
    // It stays in sight while the page leaves.
    setSavedPicture({ key, url });
    pictureStore.getState().initCharStateCreate();
    navigation.goBack();
  }

  return (
    <AppBackground>
      <WexlyHeader title={t('User Information')} />
      <KeyboardAwareScrollView bottomOffset={90} contentContainerStyle={formStyles.page}>
        <PictureBox
          uri={url}
          label={t('Upload Avatar')}
          required
          onEdit={editPicture}
          onDelete={deletePicture}
        />
        <TextField
          title={t('User Name')}
          required
          limit={50}
          height={54}
          placeholder={t('Enter the name of the character the user will play in the story')}
          value={name}
          onChange={setName}
        />
        <TextField
          title={t('User Settings')}
          required
          limit={1000}
          height={102}
          placeholder={t(
            'The user’s identity, personality, and background will be known to other characters as part of the story.',
          )}
          value={profile}
          onChange={setProfile}
        />
        <WexlyButton text={t('Confirm')} disabled={!url || !name || !profile} onPress={confirm} />
      </KeyboardAwareScrollView>
    </AppBackground>
  );
}
