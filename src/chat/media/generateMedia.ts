import { sendEvent } from '#/analytics/sendEvent';
import { isMaking, makeMedia } from '#/chat/core/makeMedia';
import { chatMediaGenFreeImage } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import type { Chat, ChatMessage } from '#/chatdata/types';
import { i18n } from '#/i18n/i18n';
import type { MediaKind } from '#/media/saveMediaToStorage';
import { resultCodeOf } from '#/net/apiResponse';
import { DoubtError } from '#/net/sendOnce';
import { isStillUser, useUserStore } from '#/stores/useUserStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { showToast } from '#/ui/toasts/showToast';
import { payForMedia } from './payForMedia';
import { requestPaidMedia } from './requestPaidMedia';

const NOT_ALLOWED = 7;
const NO_FREE_REGENERATION = 9;

/** Whoever has signed out meanwhile is told nothing, and neither is the next user. */
function showFailure(userId: string | null, error: unknown, otherwise: string): void {
  if (!isStillUser(userId)) return;
  let text2 = otherwise;
  if (resultCodeOf(error) === NOT_ALLOWED)
    text2 = i18n.t('NSFW content cannot be generated. You were not charged.');
  else if (error instanceof DoubtError) text2 = i18n.t('Operation Failed');
  showToast({ type: 'error', text2 });
}

/** Makes a picture or video of a reply, for gems. */
export function generateMedia(kind: MediaKind, chatKey: string, reply: ChatMessage): Promise<void> {
  async function start() {
    if (isMaking(kind, chatKey)) return;
    hapticsFeedbackLight();
    const rows = getMsgCache(chatKey).getState();
    getChatStreamingCache(chatKey).getState().ask();
    const slot = reply.sequence ? rows.addPendingMediaMessageForSequence(reply.sequence, kind) : undefined;
    sendEvent('chat_generate_images_videos', { media_type: kind, chat_mode: 'chat', generate_type: 'click' });
    const { userId } = useUserStore.getState();
    const request = () => requestPaidMedia(kind, chatKey);
    await makeMedia({ kind, chatKey, slot, request }).catch((error) =>
      showFailure(
        userId,
        error,
        kind === 'image'
          ? i18n.t('Image generation failed. You were not charged.')
          : i18n.t('Video generation failed. You were not charged.'),
      ),
    );
  }
  return payForMedia(kind, start, getChatPreloadCache(chatKey).getState().imgPrimaryColor ?? undefined);
}

/** Gives false when the day's free ones have run out. */
async function regenerate(chatKey: string, isFree: boolean, onMade?: () => void): Promise<boolean> {
  if (isMaking('image', chatKey)) return true;
  const slot = getMsgCache(chatKey).getState().addPendingMediaMessage('image');
  getChatStreamingCache(chatKey).getState().ask();
  showToast({ type: 'info', text2: i18n.t('Regenerating image, please wait...') });
  const { userId } = useUserStore.getState();
  const request = () => (isFree ? chatMediaGenFreeImage(chatKey) : requestPaidMedia('image', chatKey));
  try {
    if (!(await makeMedia({ kind: 'image', chatKey, slot, request, onMade })))
      throw new Error('Nothing was made');
    showToast({ type: 'success', text2: i18n.t('Image regenerated successfully') });
  } catch (error) {
    if (isFree && resultCodeOf(error) === NO_FREE_REGENERATION) return false;
    showFailure(userId, error, i18n.t('Regeneration failed. You were not charged.'));
  }
  return true;
}

/** Adds another picture beside the newest one. */
export const regenerateForGems = (chatKey: string): Promise<void> =>
  payForMedia('image', () => regenerate(chatKey, false));

/** Puts another picture in the place of the newest one. */
export async function regenerateForFree(chat: Chat, materialId?: string): Promise<void> {
  const wasFree = await regenerate(chat.chatKey, true, () => {
    if (materialId) getMsgCache(chat.chatKey).getState().removeMediaByMaterialId(materialId);
  });
  if (!wasFree) await regenerateForGems(chat.chatKey);
}
