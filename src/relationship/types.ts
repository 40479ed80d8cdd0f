import type { RelationshipLevelChange } from '#/chatdata/types';

/** How close the user and a character have come. */
export interface CharRelationshipStatus {
  /** The stage, 1 to 5. */
  current_level?: number;
  /** The level; 0 before the first one. */
  current_sub_level?: number;
  /** A reset, or a new chat from a message, begins a new instance. */
  instance_id?: string;
  /** Experience, perhaps with a fraction. */
  relationship_value?: number;
  next_level_required?: number;
  /** Percent of the way to the next level. */
  level_progress?: number;
  is_relationship_open?: boolean;
}

export type ListedRelationshipStatus = CharRelationshipStatus & { character_id: string };

export interface RewardEntry {
  reward_code: string;
  status: 'granted' | 'achievable' | 'locked';
  name: string;
  client_meta?: { reward_icon_key?: string; unlocked_msg?: string; locked_msg?: string };
  /** JSON; for a gift of gems, `value` is their number. */
  params_schema?: string;
}

/** One level of the timeline. */
export interface RewardNode {
  level: number;
  rewards?: RewardEntry[];
}

export interface ChatStats {
  total_chat_days?: number;
  current_streak_days?: number;
}

export interface RelationshipSummary {
  nodes?: RewardNode[];
  chat_stats?: ChatStats;
}

export interface RewardRedDotStatus {
  /** A reward waits for the user. */
  is_active?: boolean;
  /** The calendar has something new. */
  calendar_status?: boolean | number;
}

export interface RewardClaim {
  character_id: string;
  need_sub_level: number;
  reward_code: string;
}

export interface RewardListItem {
  reward_code: string;
  instance_id?: string;
  level: number;
  is_unlocked: boolean;
  icon_url?: string;
  type?: string;
  /** In seconds; 0 is no date. */
  created_at?: number;
  content?: string;
  event?: { created_at?: number; content?: string };
  romantic_moment?: { created_at?: number };
}

export interface RewardList {
  items?: RewardListItem[];
  /** Something in it is unread. */
  is_active?: boolean;
}

export interface EpisodeLists {
  events?: RewardListItem[];
  romantic_moments?: RewardListItem[];
  is_active?: boolean;
}

/** Which reward, of whom. */
export interface RewardTarget {
  character_id: string;
  reward_code: string;
  instance_id: string;
}

/** None, like, dislike. */
export type FeedbackType = 0 | 1 | 2;

interface Rated {
  feedback?: { feedback_type?: number };
}

// While content is still being made, its text or picture is empty.

export interface LetterAnswer extends Rated {
  letter?: { status?: number; image_url?: string; content?: string };
}

export interface MemoryAnswer extends Rated {
  /** `sections_json` is a JSON list of `image_url` and `content`. */
  memory?: { status?: number; sections_json?: string };
}

export interface MonologueAnswer extends Rated {
  monologue?: { status?: number; content?: string };
}

export interface EventAnswer extends Rated {
  status?: number;
  event?: { content?: string };
}

export interface DreamAnswer {
  dream?: { status?: number; content?: string };
}

export interface RomanticMomentAnswer {
  status?: number;
  video_url?: string;
}

export interface Gift {
  character_id: string;
  gift_code: string;
  /** 1 to 500. */
  quantity: number;
}

export interface GiftAnswer {
  relationship_level_up_result?: RelationshipLevelChange;
}

/** Months count from 1. */
export interface CharacterMonth {
  character_id: string;
  year: number;
  month: number;
}

/** Dates are "YYYY-MM-DD". */
export interface CharacterDay {
  character_id: string;
  date: string;
}

export interface ChatCalendar extends ChatStats {
  chat_dates?: string[];
  first_chat_date?: string;
}

export interface SummaryCalendar {
  summary_dates?: { date: string; is_read: boolean }[];
}

/** The character's diary of a day. */
export interface ChatSummary {
  summary_content?: string;
  summary_status?: number;
  chat_rounds?: number;
  read_at?: number;
}
