/** Records of the conversation, as the server sends them and as the app keeps them. Nothing here runs. */

import type { RecommendTrackingContext } from '#/analytics/types';

/** Text kinds are drawn by the message view; a kind that it doesn't know is drawn as text. */
export type MessageContentType =
  'text' | 'voice' | 'image' | 'video' | 'relationship_reward' | 'call_record' | (string & {});

export type MessageParty = 'user' | 'character' | 'story' | (string & {});

/** A picture or video as a history record lists it. */
export interface HistoryMediaItem {
  sequence?: string | number;
  url?: string;
  watermark_url?: string;
  material_id?: string;
  created_at?: number | string;
  /** Still being made. */
  pending?: boolean;
  loading_variant?: string;
  media_source?: string;
}

/** One message as the server returns it. */
export interface HistoryRecord {
  /** Place in the conversation; the greeting is 1. Compared as decimal text. */
  sequence?: string | number;
  sender_type: MessageParty;
  receiver_type?: MessageParty;
  content: string;
  content_type: MessageContentType;
  /** Unix seconds. */
  timestamp: number;
  audio_file_url?: string;
  audio_file_key?: string;
  audio_duration_secs?: number;
  image_media_items?: HistoryMediaItem[];
  video_media_items?: HistoryMediaItem[];
  image_sequence?: string | number;
  video_sequence?: string | number;
}

/** One picture or video inside a picture or video row. */
export interface MediaItem extends HistoryMediaItem {
  /** True while there is no result to show. */
  loading?: boolean;
  /** "polaroid" for an instant photo, which has a loading look of its own. */
  loadingVariant?: string;
  /** Only on placeholders made on this device. */
  taskId?: string;
}

export type MessageStatus = 'pending' | 'failed' | 'success';

/** One row of a chat. */
export interface ChatMessage {
  id?: string;
  /** "message" for the conversation itself. */
  type: 'message' | 'notice' | 'system';
  sequence?: string | number;
  /** Absent once the row is settled. */
  status?: MessageStatus;
  sender_type?: MessageParty;
  receiver_type?: MessageParty;
  content: string;
  content_type?: MessageContentType;
  timestamp?: number;
  audio_file_url?: string;
  audio_file_key?: string;
  audio_duration_secs?: number;
  /** Versions of a reply, oldest first. */
  retellHistory?: ChatMessage[];
  currentRetellIndex?: number;
  mediaItems?: MediaItem[];
  currentMediaIndex?: number;
}

/** The like and dislike flags of one reply. */
export interface MessageFeedback {
  like_text: boolean;
  like_voice: boolean;
  like_image: boolean;
  like_video: boolean;
  dislike: boolean;
  dislike_image: boolean;
}

export interface RelationshipLevelChange {
  level_changed: boolean;
  unlocked_reward_codes?: string[];
  new_sub_level?: number;
}

/** What follows a reply, in a plain answer and in the end of a stream alike. */
export interface ReplyFollowUps {
  used_context_length?: number;
  auto_img_task_id?: string;
  auto_video_task_id?: string;
  special_messages?: HistoryRecord[];
  relationship_level_up_result?: RelationshipLevelChange;
}

/** The answer to a message that was sent without a stream. */
export interface ChatReply extends ReplyFollowUps {
  /** The place that the user's message got. */
  sequence?: string | number;
  reply: HistoryRecord;
}

/** One frame of a reply stream. */
export interface StreamEvent extends ReplyFollowUps {
  event: 'message' | 'message_end' | 'error' | (string & {});
  content?: string;
  full_content?: string;
  message_id?: string | number;
  status_code?: number;
}

/** A recorded voice message, uploaded. */
export interface VoiceRecord {
  voiceFileKey?: string;
  voiceFileUrl?: string;
  durationSecs?: number;
}

/** Where a chat was opened from, when that was a search result. */
export interface SearchTracking {
  contentId?: string;
  sessionId?: string;
  [field: string]: unknown;
}

/** The context of a recommended card, reported back when its chat is left. */
export type RecommendTracking = RecommendTrackingContext;

export const MsgFeedbackType = {
  Dislike: 'dislike',
  LikeVoice: 'like_voice',
  LikeText: 'like_text',
  DislikeImage: 'dislike_image',
  LikeImage: 'like_image',
  LikeVideo: 'like_video',
} as const;
export type MsgFeedbackType = (typeof MsgFeedbackType)[keyof typeof MsgFeedbackType];

export const ChatModeType = { NORMAL: 'normal', INTERACTIVE: 'interactive' } as const;
export type ChatModeType = (typeof ChatModeType)[keyof typeof ChatModeType];

export const ChatPageType = { GRID: 'grid', MAP: 'map' } as const;
export type ChatPageType = (typeof ChatPageType)[keyof typeof ChatPageType];
