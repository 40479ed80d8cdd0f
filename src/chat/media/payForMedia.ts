import { GuideRegistryKey } from '#/account/guideStatus';
import { isGuideDue, markGuideSeen } from '#/account/useFirstTimeGuide';
import type { MediaKind } from '#/media/saveMediaToStorage';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { checkGemsBeforeAction } from '#/wallet/useCheckGemsBeforeAction';

const kinds = {
  image: {
    price: 20,
    guide: GuideRegistryKey.MEDIA_FIRST_GEN_CONFIRM_IMAGE,
    ask: 'openGenerateImageConfirmModal',
  },
  video: {
    price: 100,
    guide: GuideRegistryKey.MEDIA_FIRST_GEN_CONFIRM_VIDEO,
    ask: 'openGenerateVideoConfirmModal',
  },
} as const;

/** Starts a generation that costs gems, if there are enough. The first of each kind waits for the user's yes. */
export async function payForMedia(
  kind: MediaKind,
  start: () => Promise<unknown>,
  tint?: string,
): Promise<void> {
  const { price, guide, ask } = kinds[kind];
  if (!checkGemsBeforeAction(price)) return;
  if (!isGuideDue(guide)) return void (await start());

  useChatModalStore.getState()[ask](async () => {
    markGuideSeen(guide);
    // Gems may have gone while the dialog stood.
    if (checkGemsBeforeAction(price)) await start();
  }, tint);
}
