import { useState } from 'react';
import { Keyboard, Pressable, Text, View } from 'react-native';
import { useTranslation } from '#/i18n/useTranslation';
import { KeyboardAwareScrollView } from '#/platform/keyboard/KeyboardAwareScrollView';
import { useChangeProfile } from '#/profile/useChangeProfile';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { WexlyAvatar } from '#/ui/icons/WexlyAvatar';
import { FormBody } from '#/ui/loading/FormBody';
import { Loading } from '#/ui/loading/Loading';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { AppBackground } from '#/ui/theme/AppBackground';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import { textStyles } from '#/ui/theme/textStyles';
import { ProfileBioSection, ProfileGenderSection, ProfileNameSection } from './fields';
import { EDITOR_HOST, SocialPlatformDrawer } from './SocialPlatformDrawer';
import { SocialPlatformManager } from './SocialPlatformManager';
import { useProfileForm } from './useProfileForm';

interface Props {
  open: boolean;
  onClose: () => void;
}

/** The editor of the user's own profile. Closing it saves nothing, and each opening starts from the store. */
export function EditProfileDrawer({ open, onClose }: Props) {
  const { t } = useTranslation();
  return (
    <ModalWindow open={open} animationType="slide" onRequestClose={onClose} aria-label={t('Edit Profile')}>
      <Editor onClose={onClose} />
    </ModalWindow>
  );
}

function Editor({ onClose }: Pick<Props, 'onClose'>) {
  const { t } = useTranslation();
  const form = useProfileForm(onClose);
  const [isChoosing, setChoosing] = useState(false);

  function choosePlatforms() {
    Keyboard.dismiss();
    setChoosing(true);
  }

  return (
    <>
      <AppBackground>
        <WexlyHeader
          style={styles.header}
          onLeftPress={onClose}
          rightButton={
            <Pressable
              role="button"
              aria-label={t('Done')}
              disabled={form.isSaving}
              hitSlop={10}
              onPress={form.handleSave}
            >
              {form.isSaving ? <Loading size={s(24)} /> : <Text style={styles.done}>{t('Done')}</Text>}
            </Pressable>
          }
        />
        <FormBody isClosed={form.isSaving}>
          <KeyboardAwareScrollView
            bottomOffset={90}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.body}
          >
            <EditProfileAvatar />
            <ProfileNameSection value={form.nickname} onChange={form.setNickname} />
            <ProfileGenderSection value={form.gender} onChange={form.setGender} />
            <ProfileBioSection value={form.bio} onChange={form.setBio} problem={form.bioProblem} />
            <SocialPlatformManager
              links={form.links}
              wrongLinks={form.wrongLinks}
              onAddNew={choosePlatforms}
              onSocialLinkChange={form.setLink}
            />
          </KeyboardAwareScrollView>
        </FormBody>
      </AppBackground>
      {isChoosing && (
        <SocialPlatformDrawer
          selectedSocials={form.links.selected}
          onSocialSelect={form.selectPlatforms}
          onClose={() => setChoosing(false)}
        />
      )}
      <OverlayHost name={EDITOR_HOST} />
    </>
  );
}

/** A new avatar is saved at once, without "Done". */
function EditProfileAvatar() {
  const { t } = useTranslation();
  const { userId, avatarUrl, email } = useUserStore();
  const { changeAvatar, avatarLoading } = useChangeProfile();
  return (
    <View style={styles.avatar}>
      <Pressable role="button" aria-label={t('Change avatar')} onPress={changeAvatar}>
        <WexlyAvatar source={avatarUrl} uid={userId} loading={avatarLoading} />
      </Pressable>
      <Text style={styles.email}>{email}</Text>
    </View>
  );
}

const styles = ScaledSheet.create({
  header: { justifyContent: 'space-between' },
  done: textStyles.heading,
  body: { gap: 24, padding: 16, paddingBottom: 40 },
  avatar: { alignItems: 'center', gap: 8 },
  email: textStyles.caption,
});
