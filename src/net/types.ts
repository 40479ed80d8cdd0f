/** Records of the service that many screens share, with the service's own field names. Nothing here runs. */

export type Gender = 'male' | 'female' | 'other';

/** A tag as the service sends it. */
export interface TagRecord {
  tag_id: string;
  desc?: string;
  alias?: string;
  is_new?: boolean;
  is_event?: boolean;
  icon_type?: 'none' | 'emoji' | 'asset';
  icon_value?: string;
  text_color?: string;
  watermark_url?: string;
  show_badge_dot?: boolean;
  /** In the list of all tags: the lowest stands first. */
  sort_order?: number;
}

/** How a character sounds: with one of the service's voices, or with a blend of some. */
export interface VoiceParam {
  /** Empty or absent for a blend. */
  voice_id?: string;
  speed?: number;
  pitch?: number;
  voices?: string[];
  /** One for each of `voices`. */
  weights?: number[];
}

export interface GreetingVideo {
  video_url: string;
  cover_url?: string;
  video_key?: string;
}

/** What every screen that shows a character reads. A story's detail is also given in this shape. */
export interface CharacterInfo {
  /** Absent on a story in this shape. */
  character_id?: string;
  /** Only on a story in this shape. */
  story_id?: string;
  nickname: string;
  gender?: Gender;
  image_url: string;
  /** The face alone, for avatars. */
  face_url: string;
  animated_image_url?: string;
  /** Main colour of the picture; may be empty. */
  img_primary_color?: string;
  nsfw?: boolean;
  is_public?: boolean;
  /** The first message. */
  greeting?: string;
  /** The profile text. */
  introduction?: string;
  /** The texts are a translation. */
  is_translated?: boolean;
  lang?: string;
  public_background?: string;
  /** The smallest memory length that the character allows. */
  min_context_length?: number;
  tag_ids?: string[];
  tags?: TagRecord[];
  default_greet_voice_url?: string;
  voice_param?: VoiceParam;
  /** 1 text profile, 2 HTML profile. */
  content_type?: number;
  /** 1 single character, 2 several; absent counts as 1. */
  character_type?: number;
  creator_id?: string;
  badges?: unknown[];
}

export interface CreatorInfo {
  user_id: string;
  nickname: string;
  avatar_url?: string;
  is_deleted?: boolean;
}

export interface CharacterStats {
  total_messages?: number;
  connection_count?: number;
  fans_count?: number;
  like_counts?: number;
}

/** A character of the lists. */
export interface CharacterEntry {
  character: CharacterInfo;
  creator?: CreatorInfo;
  stats?: CharacterStats;
  greeting_video?: GreetingVideo | null;
}

export interface CharacterDetail extends CharacterEntry {
  /** Of HTML characters. */
  rich_content?: {
    /** Shown instead of the introduction. */
    tagline?: string;
    /** Shown instead of the greeting. */
    greeting_rich_text?: string;
    /** Style text for the whole page. */
    optimization_code?: string;
  } | null;
  /** Of several characters in one. */
  role_characters?: {
    character_id: string;
    nickname: string;
    image_url: string;
    is_public?: boolean;
    review_stage?: string;
    nsfw?: boolean;
  }[];
  plot_file?: { key: string; name: string; content_prefix?: string } | null;
}

/** A story of the lists and of its own detail. */
export interface StoryInfo {
  story_id: string;
  title: string;
  summary?: string;
  opening_remarks?: string;
  image_url: string;
  face_url: string;
  animated_image_url?: string;
  img_primary_color?: string;
  nsfw?: boolean;
  is_public?: boolean;
  is_translated?: boolean;
  lang?: string;
  min_context_length?: number;
  tag_ids?: string[];
  tags?: TagRecord[];
  creator_id?: string;
  creator_nickname?: string;
  total_messages?: number;
}

export interface StoryDetail {
  story: StoryInfo;
  /** The story as a character, for screens that show both. */
  character: CharacterInfo;
  character_list?: CharacterInfo[];
  creator?: CreatorInfo;
  stats?: CharacterStats;
}

/** An entry of the recommended feed, with what identifies the recommendation. */
export type ForYouEntry = { request_id?: string; exp_id?: string } & (
  | { type: 'character'; data: CharacterEntry }
  | { type: 'story'; data: StoryInfo }
);

/** An AI model that a chat can use. */
export interface ChatModel {
  text_model_id: string;
  name: string;
  description?: string;
  badge?: string;
  /** Group in the list; 0 or absent stands before all groups. */
  view_level?: number;
  /** Gems for 10,000 tokens of memory; 0 is free. */
  cost_gem_amount?: number;
  min_cost_gem_amount?: number;
  /** The longest memory that it can use, in tokens. */
  max_position_embeddings: number;
  temperature_range?: [low: number, high: number];
  temperature?: number;
}

export interface SearchResult<T> {
  search_session_id?: string;
  hits?: T[];
  total?: number;
}

/** A character as the search finds it. */
export interface CharacterHit extends CharacterInfo {
  total_messages?: number | string;
  creator_nickname?: string;
  greeting_video?: GreetingVideo | null;
}

export interface CreatorHit {
  user_id: string;
  nickname: string;
  avatar?: string;
  bio?: string;
  /** People who follow the creator. */
  followees_count?: number;
  total_interactions?: number;
  created_characters_count?: number;
}

/** Who the user is to a character: a card of the user's list, or a chat's own copy of one. */
export interface RoleCardInfo {
  /** Of a chat's copy: the card that it was made from. */
  profile_card_id?: string;
  nickname: string;
  gender: Gender | '';
  age: number;
  user_like: string;
  user_dislike: string;
  describe: string;
  /** What the user is to the character, in a word. */
  label: string;
  /** Storage key or address of the picture; may be empty. */
  role_pic: string;
  role_pic_url?: string;
  make_default?: boolean;
  /** Of a chat's copy: the card has changed since. */
  need_update?: boolean;
  dialog_style?: unknown[];
  /** Of writes to a chat's copy: change the card too. */
  update_profile_card?: boolean;
}

/** One link on a user's profile. */
export interface SocialLink {
  platform: string;
  url: string;
  /** 1 visible, 2 hidden. */
  display_status: number;
}

/** What others see of a user. */
export interface PublicUserInfo {
  user_id: string;
  nickname: string;
  avatar_url?: string;
  background_img_url?: string;
  bio?: string;
  display_urls?: SocialLink[];
  /** The signed-in user follows this one. */
  is_followed?: boolean;
  is_deleted?: boolean;
}

export interface SupportedLanguage {
  language_code: string;
  /** The language's name in itself. */
  display: string;
}
