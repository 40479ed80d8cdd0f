import { type ConfigState, useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getChatMediaSetting, saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { i18n } from '#/i18n/i18n';
import type { TextKey } from '#/i18n/i18nKey';
import { lacksGems } from '#/net/apiResponse';
import { inTurn } from '#/net/inTurn';
import { logFailure } from '#/net/logFailure';
import { DoubtError, sendOnce } from '#/net/sendOnce';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { clearWithUser } from '#/stores/userData';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { showToast } from '#/ui/toasts/showToast';

type Switches = Pick<ConfigState, 'autoGenImage' | 'autoGenVideo' | 'autoGenAudio'>;

const RECORD = 'media switches';

/** The switches as the service has them, as far as is known. */
let confirmed: Partial<Switches> = {};
/** What was moved and has no answer yet: it shows over what the service has. */
const moved = new Set<Partial<Switches>>();
clearWithUser(() => {
  confirmed = {};
  moved.clear();
});

function show(): void {
  useConfigPersistStore.getState().applyConfigSettings(Object.assign({}, confirmed, ...moved));
}

async function read(): Promise<Switches> {
  const { auto_gen_image, auto_gen_video, auto_gen_audio } = await getChatMediaSetting();
  return { autoGenImage: !!auto_gen_image, autoGenVideo: !!auto_gen_video, autoGenAudio: !!auto_gen_audio };
}

export const fetchMediaSwitches = (): Promise<void> =>
  inTurn(RECORD, async () => {
    confirmed = await read();
    show();
  });

/**
 * Moves some of the switches for media that come with every reply; gives whether the service took it. They move at
 * once, and end where the service has them: it charges by its own copy.
 */
export async function saveMediaSwitches(wanted: Partial<Switches>, failureText: TextKey): Promise<boolean> {
  const { userId } = useUserStore.getState();
  const { autoGenImage, autoGenVideo, autoGenAudio } = useConfigPersistStore.getState();
  if (moved.size === 0) confirmed = { autoGenImage, autoGenVideo, autoGenAudio };
  moved.add(wanted);
  show();
  const names = Object.keys(wanted) as (keyof Switches)[];
  /** What the service tells once an answer was lost. */
  let told: Switches | undefined;
  try {
    await sendOnce(
      RECORD,
      () =>
        saveChatMediaSetting({
          auto_gen_image: wanted.autoGenImage,
          auto_gen_video: wanted.autoGenVideo,
          auto_gen_audio: wanted.autoGenAudio,
        }),
      async () => {
        told = undefined;
        told = await read();
        return names.every((name) => told![name] === wanted[name]);
      },
    );
    confirmed = { ...confirmed, ...wanted };
    return true;
  } catch (error) {
    if (!isStillUser(userId)) return false;
    if (told) confirmed = told;
    // Until the service can be asked, what may cost gems must not look as if it were off.
    else if (error instanceof DoubtError) for (const name of names) confirmed[name] ||= wanted[name];
    tellFailure(error, failureText);
    return false;
  } finally {
    moved.delete(wanted);
    show();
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
