import { sendEvent } from '#/analytics/sendEvent';
import { getAutoImgRes, getAutoVideoRes } from '#/chat/api/chatMediaApi';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { getMsgCache } from '#/chat/state/getMsgCache';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { useChatModalStore } from '#/stores/useChatModalStore';

interface AutoMedia {
  sequence: number;
  url: string;
  material_id?: string;
  is_long_video?: boolean;
  watermark_url?: string;
}

async function getResult(
  kind: 'image' | 'video',
  chatKey: string,
  taskId: string,
): Promise<AutoMedia | null | undefined> {
  if (kind === 'video') return getAutoVideoRes(chatKey, taskId);
  const image = await getAutoImgRes(chatKey, taskId);
  return image && { sequence: image.sequence, url: image.image_url, material_id: image.material_id };
}

/** Shows a picture or video that the service makes by itself for a reply, first as one that is being made. */
export async function fetchAutoMedia(
  kind: 'image' | 'video',
  chatKey: string,
  taskId?: string,
): Promise<void> {
  if (!taskId) return;
  const rows = getMsgCache(chatKey).getState();
  const profile = getChatPreloadCache(chatKey).getState();
  const setLoading = kind === 'image' ? profile.setGenerateImageLoading : profile.setGenerateVideoLoading;
  const place = rows.addPendingMediaMessage(kind);
  setLoading(true);
  sendEvent('chat_generate_images_videos', { media_type: kind, chat_mode: 'chat', generate_type: 'auto' });
  try {
    const media = await getResult(kind, chatKey, taskId);
    if (!media?.url) throw new Error('Nothing was made');
    const { sequence, url, material_id = '', is_long_video = false, watermark_url = '' } = media;
    profile.setLatestMedia(sequence, url, kind, material_id, is_long_video, watermark_url);
    if (place) {
      const item = { sequence, url, material_id, watermark_url };
      rows.setMediaMessageSuccess(place.messageId, place.taskId, item);
    }
  } catch (error) {
    if (place) rows.setMediaMessageFailed(place.messageId, place.taskId);
    if (!(error instanceof ApiResponseError)) {
      console.warn(`handleAuto${kind === 'image' ? 'Img' : 'Video'} failed, error:`, error);
    } else if (error.response.data.code === AppRespCode.CodeNotEnoughGemsAmount) {
      useChatModalStore.getState().setGemNotEnoughModalOpen(true);
    }
  } finally {
    setLoading(false);
  }
}
