import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { i18n } from '#/i18n/i18n';
import type { TextKey } from '#/i18n/i18nKey';
import { lacksGems } from '#/net/apiResponse';
import { logFailure } from '#/net/logFailure';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

type Switches = Pick<ConfigState, 'autoGenImage' | 'autoGenVideo' | 'autoGenAudio'>;

let begun = 0;
let newestSave: Promise<boolean> | undefined;
/** The switches as the service has them, while saves are under way. */
let confirmed: Switches;

/**
 * Moves some of the switches for media that come with every reply; gives whether the service took it. They move at
 * once, and end where the service has them: it charges by its own copy.
 */
export function saveMediaSwitches(wanted: Partial<Switches>, failureText: TextKey): Promise<boolean> {
  const { autoGenImage, autoGenVideo, autoGenAudio, applyConfigSettings } = useConfigPersistStore.getState();
  const { userId } = useUserStore.getState();
  if (!newestSave) confirmed = { autoGenImage, autoGenVideo, autoGenAudio };
  applyConfigSettings(wanted);
  begun += 1;

  async function send(): Promise<boolean> {
    if (!isStillUser(userId)) return false;
    try {
      await saveChatMediaSetting({
        auto_gen_image: wanted.autoGenImage,
        auto_gen_video: wanted.autoGenVideo,
        auto_gen_audio: wanted.autoGenAudio,
      });
      confirmed = { ...confirmed, ...wanted };
      return true;
    } catch (error) {
      tellFailure(error, failureText);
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

function tellFailure(error: unknown, text: TextKey): void {
  logFailure('Failed to save the media switches:', error);
  if (lacksGems(error)) {
    useChatModalStore.getState().setGemNotEnoughModalOpen(true);
  } else {
    showToast({ type: 'error', text2: i18n.t(text) });
  }
}

/**
 * Gives a function that tells whether a save has been under way at any time since now: what was loaded meanwhile
 * may be what was before.
 */
export function watchMediaSaves(): () => boolean {
  const before = begun;
  const wasSaving = !!newestSave;
  return () => wasSaving || begun !== before;
}
