import {
  castOf,
  countersOf,
  findCharacter,
  findStory,
  listedCharacters,
  listedStories,
  tagsOf,
} from '../catalogue/catalogue';
import { maySee } from '../catalogue/made';
import {
  characterDetail,
  characterEntry,
  plotFileRecord,
  storyDetail,
  storyRecord,
  tagRecord,
} from '../catalogue/records';
import { tags } from '../catalogue/tags';
import type { Character, Story } from '../catalogue/types';
import { codes, type Endpoints, forAnyone, forUser, page, Refusal } from '../endpoint';
import { follows } from '../profile/ties';
import { seededRandom } from '../seededRandom';

export const invalid = (message: string) => new Refusal(codes.invalidParameter, message);

/** A field that holds a list, if it is there at all. */
export function listIn(field: unknown): unknown[] | undefined {
  if (field === undefined || field === null) return undefined;
  if (!Array.isArray(field)) throw invalid('Invalid list');
  return field;
}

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
const storyMatches = (story: Story, filter: Filter) =>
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

export function pageOf<T>(items: T[], body: { page?: unknown; size?: unknown }, first = 0): T[] {
  const { page: number = first, size = 20 } = body;
  if (!Number.isInteger(number) || (number as number) < first) throw invalid('Invalid page');
  if (!Number.isInteger(size) || (size as number) < 1 || (size as number) > 100)
    throw invalid('Invalid size');
  return page(items, number as number, size as number, first);
}

export function knownCharacter(id: unknown): Character {
  const character = findCharacter(String(id));
  if (!character) throw invalid('Character does not exist');
  return character;
}

export function knownStory(id: unknown): Story {
  const story = findStory(String(id));
  if (!story) throw invalid('Story does not exist');
  return story;
}

export const catalogueEndpoints: Endpoints = {
  /** Everything that suits the filter, in an order of its own for each session. */
  '/recommend/recommend_feed/list': forAnyone(({ body, user, origin }) => {
    const random = seededRandom(String(body.session_id ?? ''));
    const entries = [
      ...listedCharacters(user)
        .filter((character) => characterMatches(character, body))
        .map((character) => ({ type: 'character', data: () => characterEntry(character, origin) })),
      ...listedStories(user)
        .filter((story) => storyMatches(story, body))
        .map((story) => ({ type: 'story', data: () => storyRecord(story, origin) })),
    ];
    const list = pageOf(highestFirst(entries, random), body).map(({ type, data }) => ({
      type,
      data: data(),
      request_id: `${body.session_id ?? ''}-${body.page ?? 0}`,
      exp_id: 'local',
    }));
    return { list };
  }),
  '/character/get/public_list': forAnyone(({ body, user, origin }) => {
    const sorting = body.sorting ?? 'Popular';
    if (!Object.hasOwn(sortings, sorting)) throw invalid('Invalid sorting');
    let found = listedCharacters(user).filter((character) => characterMatches(character, body));
    if (sorting === 'FollowersCharacterNew') {
      found = found.filter((character) => follows.has(user?.id, character.creator));
    }
    const list = pageOf(highestFirst(found, sortings[sorting]!), body);
    return { list: list.map((character) => characterEntry(character, origin)) };
  }),
  '/story/list': forAnyone(({ body, user, origin }) => {
    const found = listedStories(user).filter((story) => storyMatches(story, body));
    const list = pageOf(
      highestFirst(found, (story) => countersOf(story.id).messages),
      body,
    );
    return { storys: list.map((story) => storyRecord(story, origin)) };
  }),
  '/character/tags': forAnyone(({ body, origin }) => ({
    tags: tags
      .map((tag, sort_order) => ({ tag, sort_order }))
      .filter(({ tag }) => body.nsfw || !tag.mature)
      .map(({ tag, sort_order }) => ({ ...tagRecord(tag, origin), sort_order })),
  })),
  '/character/get/public': forAnyone(({ body, user, origin }) => {
    const character = knownCharacter(body.character_id);
    if (!maySee(character, user)) throw invalid('Character does not exist');
    const plot_file = character.creator === user?.id ? plotFileRecord(character) : null;
    return { ...characterDetail(character, origin), plot_file };
  }),
  '/story/detail': forAnyone(({ body, user, origin }) => {
    const story = knownStory(body.story_id);
    if (!maySee(story, user)) throw invalid('Story does not exist');
    return storyDetail(story, origin);
  }),
  '/character/story/relation': forUser(({ body, user, origin }) => {
    const { id } = knownCharacter(body.character_id);
    const related = listedStories(user).filter((story) => story.cast.includes(id));
    return {
      story_list: related.map((story) => storyRecord(story, origin)),
      story_total: related.length,
    };
  }),
};
