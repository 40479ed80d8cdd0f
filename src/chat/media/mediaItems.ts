import { sendEvent } from '#/analytics/sendEvent';
import type { ChatMessage, MediaItem } from '#/chatdata/types';
import type { MediaKind } from '#/media/saveMediaToStorage';

/** One picture or video on its way out of the app. */
export interface ChatShareMedia {
  url: string;
  watermark_url?: string;
  content_type: MediaKind;
  material_id?: string;
  /** It has no copy with a watermark that anybody should get. */
  forceWithoutWatermark?: boolean;
}

export const kindOf = (row: ChatMessage): MediaKind => (row.content_type === 'video' ? 'video' : 'image');

export const isPolaroid = (item?: MediaItem): boolean =>
  [item?.loadingVariant, item?.loading_variant, item?.media_source].includes('polaroid');

export const isReady = (item?: MediaItem): boolean => !!item?.url && !item.loading;

/** The page that a row shows. */
export function currentIndexOf({ mediaItems = [], currentMediaIndex = Infinity }: ChatMessage): number {
  return Math.max(0, Math.min(currentMediaIndex, mediaItems.length - 1));
}

export const currentItemOf = (row: ChatMessage): MediaItem | undefined =>
  row.mediaItems?.[currentIndexOf(row)];

export function currentMediaOf(row: ChatMessage): ChatShareMedia | undefined {
  const item = currentItemOf(row);
  if (!item?.url) return undefined;
  const { url, watermark_url, material_id } = item;
  return {
    url,
    watermark_url,
    material_id,
    content_type: kindOf(row),
    forceWithoutWatermark: isPolaroid(item),
  };
}

export const addressToShare = (media: ChatShareMedia, isWatermarkRemoved: boolean): string =>
  media.forceWithoutWatermark || isWatermarkRemoved ? media.url : media.watermark_url || media.url;

export function trackMediaAction(
  { content_type, material_id = '' }: ChatShareMedia,
  action_type: string,
  more?: { share_type: string },
): void {
  if (content_type === 'image')
    sendEvent('chat_image_action', { image_id: material_id, action_type, ...more });
  else sendEvent('chat_video_action', { video_id: material_id, action_type, ...more });
}
