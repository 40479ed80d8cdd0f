import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { saveMediaSwitches } from '#/chat/settings/mediaSwitches';
import { i18n } from '#/i18n/i18n';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { logFailure } from '#/net/logFailure';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

export type AutoMedia = 'image' | 'video';

let newestSave: Promise<boolean> | undefined;
/** The switches as the service has them, while saves are under way. */
let confirmed = { autoGenImage: false, autoGenVideo: false };

/**
 * Has one kind of media made with every reply, or none; gives whether the service took it. The switches move at
 * once, and end where the service has them: it charges by its own copy.
 */
export function saveAutoMedia(kind: AutoMedia | null): Promise<boolean> {
  const { autoGenImage, autoGenVideo, applyConfigSettings } = useConfigPersistStore.getState();
  const { userId } = useUserStore.getState();
  const wanted = { autoGenImage: kind === 'image', autoGenVideo: kind === 'video' };
  if (!newestSave) confirmed = { autoGenImage, autoGenVideo };
  applyConfigSettings(wanted);

  async function send(): Promise<boolean> {
    if (!isStillUser(userId)) return false;
    try {
      await saveMediaSwitches({
        auto_gen_image: wanted.autoGenImage,
        auto_gen_video: wanted.autoGenVideo,
      });
      confirmed = wanted;
      return true;
    } catch (error) {
      tellFailure(error);
      return false;
    }
  }

  const save: Promise<boolean> = (newestSave?.then(send) ?? send()).then((isSaved) => {
    if (newestSave === save) {
      newestSave = undefined;
      if (isStillUser(userId)) applyConfigSettings(confirmed);
    }
    return isSaved;
  });
  newestSave = save;
  return save;
}

function tellFailure(error: unknown): void {
  logFailure('Failed to save the automatic media:', error);
  if (error instanceof ApiResponseError && error.response.data.code === AppRespCode.CodeNotEnoughGemsAmount) {
    useChatModalStore.getState().setGemNotEnoughModalOpen(true);
  } else {
    showToast({ type: 'error', text2: i18n.t('Failed to update setting') });
  }
}
