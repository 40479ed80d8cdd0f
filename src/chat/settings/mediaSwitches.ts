import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatMediaSetting, saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { i18n } from '#/i18n/i18n';
import type { TextKey } from '#/i18n/i18nKey';
import { lacksGems } from '#/net/apiResponse';
import { readInTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { sendOnce } from '#/net/sendOnce';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

type Switches = Pick<ConfigState, 'autoGenImage' | 'autoGenVideo' | 'autoGenAudio'>;

const RECORD = 'media switches';

export async function fetchMediaSwitches(): Promise<void> {
  const { auto_gen_image, auto_gen_video, auto_gen_audio } = await readInTurn(RECORD, getChatMediaSetting);
  useConfigPersistStore.getState().applyConfigSettings({
    autoGenImage: !!auto_gen_image,
    autoGenVideo: !!auto_gen_video,
    autoGenAudio: !!auto_gen_audio,
  });
}

/**
 * Moves some of the switches for media that come with every reply; gives whether the service took it. They move at
 * once, and end where the service has them: it charges by its own copy.
 */
export async function saveMediaSwitches(wanted: Partial<Switches>, failureText: TextKey): Promise<boolean> {
  const { userId } = useUserStore.getState();
  const { applyConfigSettings, ...before } = useConfigPersistStore.getState();
  const change = {
    auto_gen_image: wanted.autoGenImage,
    auto_gen_video: wanted.autoGenVideo,
    auto_gen_audio: wanted.autoGenAudio,
  };
  applyConfigSettings(wanted);
  try {
    await sendOnce(RECORD, () => saveChatMediaSetting(change));
    return true;
  } catch (error) {
    if (!isStillUser(userId)) return false;
    tellFailure(error, failureText);
    // Until the service can be asked, what may cost gems must not look as if it were off.
    for (const name of Object.keys(wanted) as (keyof Switches)[])
      if (before[name]) applyConfigSettings({ [name]: true });
    await fetchMediaSwitches().catch(() => {});
    return false;
  }
}

function tellFailure(error: unknown, text: TextKey): void {
  logFailure('Failed to save the media switches:', error);
  if (lacksGems(error)) {
    useChatModalStore.getState().setGemNotEnoughModalOpen(true);
  } else {
    showToast({ type: 'error', text2: i18n.t(text) });
  }
}
