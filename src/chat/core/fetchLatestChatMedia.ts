import { getLastChatMedia } from '#/chat/api/chatMediaApi';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';
import { cacheVideo } from '#/media/cacheVideo';

/** Loads the newest picture or video that was made in a chat. After a failure the known one stays. */
export async function fetchLatestChatMedia(characterId: string): Promise<void> {
  try {
    const media = await getLastChatMedia(characterId);
    const video = media?.content_type === 'video' ? media.url : undefined;
    const copy = video ? await cacheVideo(video) : null;
    getChatPreloadCache(characterId)
      .getState()
      .setLatestMedia(
        media?.sequence ?? null,
        media?.url ?? null,
        media?.content_type ?? null,
        media?.material_id || null,
        media?.is_long_video || null,
        media?.watermark_url || null,
        copy,
      );
  } catch (error) {
    console.warn('Fetch latest chat media failed:', error);
  }
}
