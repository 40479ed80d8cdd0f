import type { CharacterInfo, Gender, GreetingVideo, StoryInfo } from '#/net/types';

/** Whose picture is being made. With the edit flag it names a form store. */
export type CreateScene = 'character_image' | 'profile' | 'story_image' | 'story_user_image' | 'role_card';

export type StyleId = number | string;

export interface ImageStyle {
  id: StyleId;
  name: string;
  /** A sample. */
  url: string;
}

export interface GeneratedImage {
  /** The storage key. */
  image_uri: string;
  image_url: string;
}

export interface UploadedFile {
  key: string;
  url: string;
}

export interface RichContent {
  tagline?: string;
  greeting_rich_text?: string;
  optimization_code?: string;
  output_format_config?: string;
}

export interface StoryCastEntry {
  character_id: string;
  nickname: string;
  image_url: string;
  is_public?: boolean;
  review_stage?: string;
  nsfw?: boolean;
}

export interface PlotFile {
  key: string;
  name: string;
  content_prefix?: string;
}

interface DialogStyle {
  role: string;
  message: string;
}

/** What only the creator is told about something of theirs. */
interface OwnFields {
  /** Storage keys. */
  image?: string;
  face?: string;
  animated_image?: string;
  review_stage?: string;
  minor_review_status?: string;
}

/** A character as its creator's own lists give it. */
export interface OwnCharacter extends Omit<CharacterInfo, 'voice_param'>, OwnFields {
  character_id: string;
  background?: string;
  show_background?: boolean;
  scenario?: string;
  conversation_style?: number;
  dialog_style?: DialogStyle[] | null;
  voice_param?: { voice_id?: string; speed?: number; pitch?: number } | null;
  greeting_video?: GreetingVideo | null;
}

/** A story as its creator's own lists give it. */
export interface OwnStory extends StoryInfo, OwnFields {
  development_detail?: string;
  show_development_detail?: boolean;
  user_role_name?: string;
  user_role_profile?: string;
  user_role_image?: string;
  user_role_image_url?: string;
  character_ids?: string[];
  character_count?: number;
  plot_file?: PlotFile | null;
}

/** A character as it is sent to be saved. */
export interface CharacterDraft extends RichContent {
  nickname: string;
  gender: Gender;
  pc_image: '';
  image: string;
  face: string;
  background: string;
  dialog_style: DialogStyle[];
  is_public: boolean;
  tag_ids: string[];
  voice_param?: { voice_id: string; speed: number; pitch: number; voices: string[]; weights: number[] };
  nsfw: boolean;
  conversation_style: number;
  scenario: '';
  show_background: boolean;
  animated_image: string;
  greeting_video_key: string;
  content_type: number;
  plot_file_key?: string;
  character_type: number;
  role_character_ids?: string[];
  introduction: string;
  greeting: string;
}

/** A story as it is sent to be saved. */
export interface StoryBody {
  title: string;
  summary: string;
  opening_remarks: string;
  image: string;
  animated_image: string;
  user_role_name: string;
  user_role_profile: string;
  user_role_image: string;
  character_ids: string[];
  character_count: number;
  tag_ids: string[];
  nsfw: boolean;
  plot_file_key: string;
  face: string;
  development_detail: string;
  show_development_detail: boolean;
  is_public: boolean;
}
