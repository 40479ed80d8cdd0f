import { listIn } from '../endpoint';
import { castOf, countersOf, tagsOf } from './catalogue';
import type { Character, Story } from './types';

/** What the lists can be narrowed by. An absent field asks for everything. */
export interface Filter {
  gender?: string;
  nsfw?: boolean;
  tag_ids?: string[];
  content_type?: number;
}

const hasTag = (item: Character | Story, ids: unknown[] = []) =>
  ids.length === 0 || tagsOf(item).some((tag) => ids.includes(tag.id));

export const characterMatches = (character: Character, filter: Filter) =>
  (!filter.gender || character.gender === filter.gender) &&
  (filter.nsfw || !character.mature) &&
  (!filter.content_type || filter.content_type === (character.html ? 2 : 1)) &&
  hasTag(character, listIn(filter.tag_ids));

/** A story counts for the gender of its lead, and is always plain text. */
export const storyMatches = (story: Story, filter: Filter) =>
  (!filter.gender || castOf(story)[0]?.gender === filter.gender) &&
  (filter.nsfw || !story.mature) &&
  filter.content_type !== 2 &&
  hasTag(story, listIn(filter.tag_ids));

export const sortings: Record<string, (character: Character) => number> = {
  Popular: ({ id }) => countersOf(id).messages,
  WeeklyPicks: ({ id }) => countersOf(id).weekMessages,
  New: ({ id }) => countersOf(id).createdAt,
  FollowersCharacterNew: ({ id }) => countersOf(id).createdAt,
};

export const highestFirst = <T>(items: T[], value: (item: T) => number): T[] =>
  items
    .map((item) => ({ item, value: value(item) }))
    .sort((a, b) => b.value - a.value)
    .map(({ item }) => item);
