import type { ChatMessage } from '#/chatdata/types';

// What a row of a chat is.

export const isMessage = (type?: string): boolean => type === 'message';
export const isSystemMessage = (type?: string): boolean => type === 'system';
export const isNoticeMessage = (type?: string): boolean => type === 'notice';

/** Drawn as a bubble; the others are reward cards. */
export const isDialog = (row?: ChatMessage): boolean =>
  !!row && !(row.type === 'message' && row.content_type === 'relationship_reward');

export const CHAT_MEDIA_CONTENT_TYPES: readonly string[] = ['image', 'video'];

export const isMediaType = (contentType = ''): boolean => CHAT_MEDIA_CONTENT_TYPES.includes(contentType);

export const isChatMediaMessage = (row?: ChatMessage): boolean =>
  row?.type === 'message' && isMediaType(row.content_type);

/** What people and characters said; pictures and rewards may have come after the newest reply. */
export const isSaid = (row: ChatMessage): boolean =>
  isDialog(row) && !isChatMediaMessage(row) && row.content_type !== 'call_record';

/** Pictures or videos without anything to show yet. An instant photo has a look for that, and is shown. */
export function isUnpreparedMediaMessage(row?: ChatMessage): boolean {
  if (!isChatMediaMessage(row)) return false;
  const items = row?.mediaItems ?? [];
  return items.every((item) => item.loading && item.loadingVariant !== 'polaroid');
}

/** The address of the picture or video that a row shows. */
export function getDisplayMediaUrl({ mediaItems = [], currentMediaIndex, content }: ChatMessage): string {
  return mediaItems[currentMediaIndex ?? mediaItems.length - 1]?.url || content || '';
}

export const normalizeMessageContent = (text: string): string => text.replace(/\s+/g, ' ').trim();
