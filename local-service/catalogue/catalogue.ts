import { findUser, hasLeft, type ServiceUser } from '../accounts/users';
import { invalid } from '../endpoint';
import { favorites, isHiddenFrom, likes } from '../profile/ties';
import { seededRandom } from '../seededRandom';
import { adventure } from './characters/adventure';
import { comedy } from './characters/comedy';
import { comfort } from './characters/comfort';
import { fantasy } from './characters/fantasy';
import { groups } from './characters/groups';
import { history } from './characters/history';
import { mystery } from './characters/mystery';
import { scienceFiction } from './characters/scienceFiction';
import { sliceOfLife } from './characters/sliceOfLife';
import { unlisted } from './characters/unlisted';
import { creators, deletedCreator } from './creators';
import { foreignCharacters } from './foreign';
import { games } from './games';
import { isListed, madeCharacters, madeStories, talkWith } from './made';
import { stories } from './stories';
import { type Tag, tags } from './tags';
import type { Character, Creator, Game, Story } from './types';

export const characters: Character[] = [
  ...fantasy,
  ...sliceOfLife,
  ...scienceFiction,
  ...mystery,
  ...comfort,
  ...comedy,
  ...adventure,
  ...history,
  ...groups,
  ...foreignCharacters,
];

const findIn =
  <T extends { id: string }>(items: T[]) =>
  (id: string): T | undefined =>
    items.find((item) => item.id === id);

const findByOwnId = findIn([...characters, ...unlisted]);
/** An id with a number behind it is the same character once more. */
export const findCharacter = (id: string): Character | undefined =>
  madeCharacters.get(id) ?? findByOwnId(id.replace(/-\d+$/, ''));
export const findStory = (id: string): Story | undefined => madeStories.get(id) ?? findIn(stories)(id);
export const findGame = findIn(games);
export const findCreator = findIn([...creators, deletedCreator]);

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

const listed = <Item extends Character | Story>(items: Item[], viewer?: ServiceUser) =>
  items.filter((item) => isListed(item) && !isHiddenFrom(viewer, item.creator));

/**
 * What Home and the search show: the catalogue, and what users have made public and has passed its review. A
 * viewer's blocks are heeded.
 */
export const listedCharacters = (viewer?: ServiceUser) =>
  listed([...characters, ...madeCharacters.values()], viewer);
export const listedStories = (viewer?: ServiceUser) => listed([...stories, ...madeStories.values()], viewer);

export function userAsCreator(id: string): Creator {
  const { nickname = 'Deleted Account', gender, bio = '' } = findUser(id)?.record ?? {};
  return { id, nickname, gender: (gender || 'other') as Creator['gender'], bio, isDeleted: hasLeft(id) };
}

function known<T>(value: T | undefined, what: string): T {
  if (!value) throw new Error(`The catalogue names ${what}, which it does not have`);
  return value;
}

export const tagsOf = (item: Character | Story): Tag[] =>
  item.tags.map((name) =>
    known(
      tags.find((tag) => tag.name === name),
      `the tag "${name}"`,
    ),
  );

export const creatorOf = (item: Character | Story | Game): Creator =>
  findCreator(item.creator) ?? userAsCreator(item.creator);

/** Whom a user has deleted since is left out. */
export const castOf = (item: Character | Story): Character[] =>
  (item.cast ?? []).flatMap((id) =>
    item.made ? (findCharacter(id) ?? []) : known(findCharacter(id), `the character ${id}`),
  );

export interface Counters {
  messages: number;
  weekMessages: number;
  chats: number;
  fans: number;
  likes: number;
  /** Seconds since 1970. */
  createdAt: number;
}

const NEWEST = Date.UTC(2026, 5, 1) / 1000;
const DAY = 86_400;

/** How well known something is. A few are famous, most are not, and what is new is still small. */
export function countersOf(id: string): Counters {
  const { createdAt } = (madeCharacters.get(id) ?? madeStories.get(id))?.made ?? {};
  const marks = { fans: favorites.to(id).length, likes: likes.to(id).length };
  if (createdAt) return { ...talkWith(id), ...marks, createdAt };
  const random = seededRandom(`counters ${id}`);
  const days = Math.floor(random() ** 1.5 * 400);
  const fame = random() ** 2;
  const messages = Math.round((900 + fame * 2_400_000) * Math.min(1, (days + 10) / 120));
  const chats = Math.round(messages / (18 + random() * 30));
  return {
    messages,
    weekMessages: Math.round((messages / (days + 10)) * 7 * (0.5 + random())),
    chats,
    fans: marks.fans + Math.round(chats * (0.05 + random() * 0.2)),
    likes: marks.likes + Math.round(chats * (0.1 + random() * 0.3)),
    createdAt: NEWEST - days * DAY,
  };
}

const best = (items: Character[], count: number) =>
  [...items].sort((a, b) => countersOf(b.id).weekMessages - countersOf(a.id).weekMessages).slice(0, count);

const badges: Record<string, Character[]> = {
  event_winner: best(
    characters.filter((character) => character.tags.includes('Lantern Nights')),
    1,
  ),
  weekly_winner: best(characters, 3),
};

/** What a character has won. */
export const badgesOf = (character: Character): string[] =>
  Object.keys(badges).filter((badge) => badges[badge]!.includes(character));
