import type { ChatMessage, HistoryMediaItem, HistoryRecord, MediaItem } from '#/chatdata/types';
import { recordsOf } from '#/lib/shapes';

const toMediaItem = (item: HistoryMediaItem): MediaItem => ({
  ...item,
  loading: !!item.pending || !item.url,
  loadingVariant: item.loading_variant,
});

function mediaRow(
  record: HistoryRecord,
  contentType: 'image' | 'video',
  listed: HistoryMediaItem[] | undefined,
  sequence: string | number | undefined,
): ChatMessage[] {
  const items = recordsOf(listed);
  if (items.length === 0) return [];
  return [
    {
      id: `${record.sequence}-append-${contentType}`,
      type: 'message',
      sequence: items[0]!.sequence ?? sequence ?? record.sequence,
      sender_type: record.sender_type,
      receiver_type: record.receiver_type,
      content: items.at(-1)!.url || '',
      content_type: contentType,
      timestamp: record.timestamp,
      mediaItems: items.map(toMediaItem),
      currentMediaIndex: items.length - 1,
    },
  ];
}

/** Rows of a chat from the service's records: pictures and videos made after a message get rows of their own. */
export const normalizeHistoryMessages = (records: readonly HistoryRecord[]): ChatMessage[] =>
  records.flatMap((record) => [
    { ...record, type: 'message' as const },
    ...mediaRow(record, 'image', record.image_media_items, record.image_sequence),
    ...mediaRow(record, 'video', record.video_media_items, record.video_sequence),
  ]);
