import { create } from 'zustand';
import { useUserAction } from '#/account/useUserAction';
import { i18n } from '#/i18n/i18n';
import { pickSquarePicture } from '#/media/cropper/pickSquarePicture';
import { logFailure } from '#/net/logFailure';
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

/** A new avatar and a save each send the whole profile, and would undo each other: one runs at a time. */
const useRunning = create<'avatar' | 'save' | null>(() => null);

async function alone(change: 'avatar' | 'save', work: () => Promise<void>): Promise<boolean> {
  if (useRunning.getState()) return false;
  useRunning.setState(change, true);
  await work().finally(() => useRunning.setState(null, true));
  return true;
}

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

export type EditedProfile = Required<Pick<ProfileFields, 'nickname' | 'gender' | 'bio' | 'display_urls'>>;

/** The ways to change the signed-in user's profile. */
export function useChangeProfile() {
  const { updateUserInfo } = useUserAction();
  const userId = useUserStore((state) => state.userId);
  const running = useRunning();

  /** What the service has taken counts, even if the user can't be read again. */
  async function keep(saved: Partial<UserInfo>) {
    if (!isStillUser(userId)) return;
    useUserStore.setState(saved);
    await updateUserInfo().catch((error) => logFailure('Failed to refresh the user:', error));
  }

  async function pickAvatar() {
    const picture = await pickSquarePicture(PICTURE_QUALITY);
    if (!picture) return;
    const { key, url } = await uploadUserAvatarFile(picture);
    if (!isStillUser(userId)) return;
    await updateUserProfile({ ...storedProfile(), avatar: key });
    await keep({ avatar: key, avatarUrl: url });
  }

  async function pickBackground() {
    const picture = await pickSquarePicture(PICTURE_QUALITY);
    if (picture) await keep({ backgroundImgUrl: (await uploadUserBackgroundFile(picture)).url });
  }

  return {
    avatarLoading: running === 'avatar',
    saving: running === 'save',

    /** Never fails, and says nothing of a failure. */
    changeAvatar: () =>
      alone('avatar', pickAvatar).catch((error) => logFailure('Error picking image: ', error)),

    changeBackground: () =>
      pickBackground().catch((error) => {
        logFailure('Error picking image: ', error);
        showToast({ type: 'error', text2: i18n.t('Failed to upload image') });
      }),

    /** Gives false, and sends nothing, while another change runs. */
    saveProfile: (edited: EditedProfile) =>
      alone('save', async () => {
        await updateUserProfile({ ...storedProfile(), ...edited });
        const { display_urls, ...texts } = edited;
        await keep({ ...texts, displayUrl: display_urls });
      }),
  };
}
