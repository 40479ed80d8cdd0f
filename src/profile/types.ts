import type { ReviewStage } from '#/create/ReviewStage';
import type { OwnStory } from '#/create/types';
import type { SimulatorGame } from '#/games/simulatorGameApi';
import type { CharacterEntry, CharacterInfo, GreetingVideo } from '#/net/types';

/** A user's public counters. One that is absent shows as 0. */
export interface UserStats {
  /** The service's name for those who follow this user: "Followers". */
  followees_count?: number;
  /** Those whom this user follows: "Following". */
  followers_count?: number;
  characters_received_likes?: number;
  total_interactions?: number;
}

/** What a character is to the signed-in user. */
export interface CharacterMarks {
  is_liked: boolean;
  /** Among the favourites. */
  is_followed: boolean;
}

/** A character on a profile. */
export interface ProfileCharacter extends CharacterInfo, Pick<CharacterEntry, 'creator' | 'stats'> {
  character_id: string;
  review_stage?: ReviewStage;
  minor_review_status?: string;
  is_pinned?: boolean;
  total_messages?: number;
  /** The personality, which others read only if it is shown. */
  background?: string;
  show_background?: boolean;
  greeting_video?: GreetingVideo | null;
  /** Of a favourite; the service has two names for it. */
  has_chatted?: boolean;
  is_chatted?: boolean;
}

export interface ProfileStory extends OwnStory {
  item_id?: string;
  is_pinned?: boolean;
}

export interface CharacterPage {
  characters?: ProfileCharacter[];
  /** Only of likes and favourites. */
  total_pages?: number;
}

export type CreatedType = 'character' | 'story' | 'game';

/** Something that a user made. A character's item is its record, or carries it. */
export interface CreatedItem extends Partial<ProfileCharacter> {
  item_type: CreatedType;
  item_id: string;
  game_id?: string;
  character?: ProfileCharacter;
  story?: ProfileStory;
  game?: SimulatorGame;
}

export interface CreatedPage {
  list?: CreatedItem[];
  /** Only of the own list. */
  total?: number;
}

/** 1: those whom the user follows; 2: those who follow the user. */
export type FollowedType = 1 | 2;

export interface FollowEntry {
  user_id: string;
  nickname: string;
  avatar?: string;
  created_characters_count?: number;
  /** The two follow each other. */
  is_mutual?: boolean;
}

export interface FollowerPage {
  user_list?: FollowEntry[];
  /** Of all pages. */
  total?: number;
}
