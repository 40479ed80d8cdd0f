/** Records of the conversation, as the server sends them and as the app keeps them. Nothing here runs. */

/** Names a chat: the id of its character or story, and which of the two it is. */
export interface Chat {
  chatKey: string;
  isStory: boolean;
}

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
  /**
   * Only until the service's own record has come: the newest number that the service had given when this message
   * was made here; null when the newest page of the history was not known.
   */
  sentAfter?: number | null;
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

/** One line of a search through a chat. */
export interface ChatSearchHit {
  sequence: string | number;
  sender_type: MessageParty;
  content: string;
  timestamp: number;
}

export interface ChatSearchResult {
  items: ChatSearchHit[];
  total: number;
  has_more: boolean;
  next_cursor?: string | number;
}

/** Suggested replies to the newest message, spelled as the service sends them. */
export interface InspirationData {
  Inspirations: string[];
  /** They are not counted. */
  is_infinite: boolean;
  remaining_inspiration_count: number;
}

/** What was heard in a recording. */
export interface VoiceInputResult {
  text?: string;
  segments?: { text: string }[];
  audio_file_key?: string;
  audio_file_url?: string;
  audio_duration_secs?: number | string;
}

/** One of the conversations that a user keeps with a character. */
export interface SavedConversation {
  conversation_id: string;
  conversation_name: string;
  is_active: boolean;
  is_root_conversation: boolean;
  last_message_content?: string;
  /** Unix seconds. */
  last_message_time?: number;
  role_nickname?: string;
  role_card_pic?: string;
}

export interface SavedConversationList {
  active_conversation: SavedConversation;
  saved_conversations: SavedConversation[];
}

/** An entry of the list of everything that the user has chatted with. */
export interface ChattedItem {
  /** Of the character or story. */
  item_id: string;
  item_type: 'character' | 'story' | 'game';
  /** "mini_phone" for a chat in the mini phone; any other value is an ordinary chat. */
  chat_mode: string;
  game_id?: string;
  item_name: string;
  face_url?: string;
  image_url?: string;
  animated_image_url?: string;
  introduction?: string;
  greeting?: string;
  last_message_content?: string;
  /** Of the last activity, in Unix seconds. */
  latest_time: number;
  message_num?: number;
  is_pinned?: boolean;
  /** The character wrote first, and whether the user has seen that. */
  is_push_message?: boolean;
  is_push_message_viewed?: boolean;
  current_streak_days?: number;
  character_type?: number;
  content_type?: number;
  nsfw?: boolean;
  img_primary_color?: string;
  is_translated?: boolean;
  lang?: string;
  public_background?: string;
  min_context_length?: number;
  tag_ids?: string[];
  /** Of a game. */
  version_change?: boolean;
  creator_id?: string;
  user_id?: string;
  creator?: { user_id?: string };
  nickname?: string;
}

export const MsgFeedbackType = {
  Dislike: 'dislike',
  LikeVoice: 'like_voice',
  LikeText: 'like_text',
  DislikeImage: 'dislike_image',
  LikeImage: 'like_image',
  LikeVideo: 'like_video',
} as const;
export type MsgFeedbackType = (typeof MsgFeedbackType)[keyof typeof MsgFeedbackType];
