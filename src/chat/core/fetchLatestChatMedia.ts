import { getLastChatMedia } from '#/chatdata/chatMediaApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { cacheVideo } from '#/media/cacheVideo';

/** Loads the newest picture or video that was made in a chat. After a failure the known one stays. */
export async function fetchLatestChatMedia(characterId: string): Promise<void> {
  const profile = getChatPreloadCache(characterId);
  try {
    const media = await getLastChatMedia(characterId);
    profile
      .getState()
      .setLatestMedia(
        media?.sequence ?? null,
        media?.url ?? null,
        media?.content_type ?? null,
        media?.material_id || null,
        media?.is_long_video || null,
        media?.watermark_url || null,
      );
    if (media?.content_type !== 'video' || !media.url) return;
    const cachedVideoUri = await cacheVideo(media.url);
    // Something newer may have been made while the video was copied.
    if (profile.getState().latestMediaUrl === media.url) profile.setState({ cachedVideoUri });
  } catch (error) {
    console.warn('Fetch latest chat media failed:', error);
  }
}
