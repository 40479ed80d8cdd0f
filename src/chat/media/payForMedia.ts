import { GuideRegistryKey } from '#/account/guideStatus';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import type { MediaKind } from '#/media/saveMediaToStorage';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { checkGemsBeforeAction } from '#/wallet/useCheckGemsBeforeAction';

const kinds = {
  image: {
    price: 20,
    guide: GuideRegistryKey.MEDIA_FIRST_GEN_CONFIRM_IMAGE,
    onDevice: 'showFirstGenerateImageConfirmModal',
    ask: 'openGenerateImageConfirmModal',
  },
  video: {
    price: 100,
    guide: GuideRegistryKey.MEDIA_FIRST_GEN_CONFIRM_VIDEO,
    onDevice: 'showFirstGenerateVideoConfirmModal',
    ask: 'openGenerateVideoConfirmModal',
  },
} as const;

/** Starts a generation that costs gems, if there are enough. The first of each kind waits for the user's yes. */
export async function payForMedia(
  kind: MediaKind,
  start: () => Promise<unknown>,
  tint?: string,
): Promise<void> {
  const { price, guide, onDevice, ask } = kinds[kind];
  if (!checkGemsBeforeAction(price)) return;
  const guides = useGuideStatusStore.getState();
  const known = guides.getValue(guide);
  const isConfirmed = typeof known === 'boolean' ? known : !useChatPersistStore.getState()[onDevice];
  if (isConfirmed) return void (await start());

  useChatModalStore.getState()[ask](async () => {
    useChatPersistStore.setState({ [onDevice]: false });
    void guides.setAndSync(guide, true);
    // Gems may have gone while the dialog stood.
    if (checkGemsBeforeAction(price)) await start();
  }, tint);
}
