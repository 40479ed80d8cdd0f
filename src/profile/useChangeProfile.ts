import { create } from 'zustand';
import { useUserAction } from '#/account/useUserAction';
import { i18n } from '#/i18n/i18n';
import { pickSquarePicture } from '#/media/cropper/pickSquarePicture';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import {
  type ProfileFields,
  updateUserProfile,
  uploadUserAvatarFile,
  uploadUserBackgroundFile,
} from '#/net/userApi';
import type { UserInfo } from '#/stores/types';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

const PICTURE_QUALITY = 0.7;

/** A new avatar is on its way. Every place that shows the avatar says so. */
const useAvatarLoading = create(() => false);

/** The profile as the store holds it now, in the service's words. */
function storedProfile(): ProfileFields {
  const { avatar, nickname, gender, age, bio, displayUrl } = useUserStore.getState();
  return {
    avatar: avatar ?? '',
    nickname: nickname ?? '',
    gender: gender ?? '',
    age: age || undefined,
    bio: bio ?? '',
    display_urls: displayUrl ?? [],
  };
}

/** The ways to change the signed-in user's profile. */
export function useChangeProfile() {
  const { updateUserInfo } = useUserAction();
  const userId = useUserStore((state) => state.userId);
  const avatarLoading = useAvatarLoading();

  /** What the service has taken counts, even if the user can't be read again. */
  async function keep(saved: Partial<UserInfo>) {
    if (!isStillUser(userId)) return;
    useUserStore.setState(saved);
    await updateUserInfo().catch((error) => logFailure('Failed to refresh the user:', error));
  }

  /** The service wants the whole profile: the change goes over what stands there now, maybe from another device. */
  const saveProfile = (change: () => ProfileFields, saved: Partial<UserInfo> = {}) =>
    sendOnce('profile', async () => {
      await updateUserInfo();
      const changed = change();
      await updateUserProfile({ ...storedProfile(), ...changed });
      const { display_urls: displayUrl, ...fields } = changed;
      await keep({ ...fields, ...(displayUrl && { displayUrl }), ...saved });
    });

  async function pickAvatar() {
    const picture = await pickSquarePicture(PICTURE_QUALITY);
    if (!picture) return;
    const { key, url } = await uploadUserAvatarFile(picture);
    if (isStillUser(userId)) await saveProfile(() => ({ avatar: key }), { avatarUrl: url });
  }

  async function pickBackground() {
    const picture = await pickSquarePicture(PICTURE_QUALITY);
    if (!picture) return;
    const { url } = await uploadUserBackgroundFile(picture);
    if (isStillUser(userId)) await inTurn('profile', () => keep({ backgroundImgUrl: url }));
  }

  return {
    avatarLoading,

    /** Never fails, and says nothing of a failure. */
    async changeAvatar() {
      if (useAvatarLoading.getState()) return;
      useAvatarLoading.setState(true, true);
      await pickAvatar().catch((error) => logFailure('Error picking image: ', error));
      useAvatarLoading.setState(false, true);
    },

    changeBackground: () =>
      pickBackground().catch((error) => {
        logFailure('Error picking image: ', error);
        showToast({ type: 'error', text2: i18n.t('Failed to upload image') });
      }),

    saveProfile,
  };
}
