import { recordsOf } from '#/lib/shapes';
import { authPost } from '#/net/authClient';
import { authRead } from '#/net/reads';
import type { TagRecord } from '#/net/types';

/** The characters that a new user is into; "all" is shown as "Other". */
export type Orientation = 'male' | 'female' | 'all';

export interface StarterPickTag {
  tag_id: string;
  /** In the language that was asked for. */
  tag_name: string;
  image_url: string;
  character_count: number;
}

export interface StarterPickCharacter {
  character_id: string;
  nickname: string;
  image_url: string;
  tags: TagRecord[];
  total_messages: number;
  fans_count: number;
  creator_nickname: string;
}

export const submitStarterPicksOrientation = (orientation_preference: Orientation) =>
  authPost('/starter_picks/orientation', { orientation_preference });

export const getStarterPicksTags = async (orientation_preference: Orientation, language?: string) =>
  recordsOf(
    await authRead<StarterPickTag[]>('/starter_picks/tags', {
      orientation_preference,
      ...(language && { language }),
    }),
  );

export const getStarterPicksTagsKey = (
  orientation: Orientation,
  language: string,
  userId: string,
): [string, Orientation, string, string] => ['starter-picks-tags', orientation, language, userId];

export const getStarterPicksTagCharacters = async (tag_id: string) =>
  recordsOf(await authRead<StarterPickCharacter[]>('/starter_picks/tag/characters', { tag_id }));

export const getStarterPicksTagCharactersKey = (tagId: string, userId: string): [string, string, string] => [
  'starter-picks-characters',
  tagId,
  userId,
];

export const completeStarterPicks = (
  body: { is_skip: true } | { is_skip: false; tag_id: string; character_id: string },
) => authPost('/starter_picks/complete', body);
