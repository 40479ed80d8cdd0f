import type { PublicUserInfo } from '#/net/types';
import { allUsers, findUser, hasLeft } from '../accounts/users';
import { countersOf, findCreator, listedCharacters, listedStories } from '../catalogue/catalogue';
import { creators } from '../catalogue/creators';
import { avatarUrl } from '../catalogue/records';
import { invalid } from '../endpoint';
import { follows } from './ties';

/** The catalogue's creators and those who have signed up are alike to others: each has a profile. */

export function findPerson(id: string, origin: string): PublicUserInfo | undefined {
  const known = { user_id: id, avatar_url: avatarUrl(id, origin), is_deleted: false };
  const creator = findCreator(id);
  if (creator) {
    const { nickname, bio, background, links = {} } = creator;
    return {
      ...known,
      nickname,
      bio,
      is_deleted: !!creator.isDeleted,
      background_img_url: background ? `${origin}/media/pictures/${background}.png` : '',
      display_urls: Object.entries(links).map(([platform, url]) => ({ platform, url, display_status: 1 })),
    };
  }
  const record = findUser(id)?.record;
  if (record) {
    const { nickname, bio, background_img_url, display_urls } = record;
    return { ...known, nickname, bio, background_img_url, display_urls };
  }
  if (hasLeft(id)) return { user_id: id, nickname: 'Deleted Account', avatar_url: '', is_deleted: true };
}

export function knownPerson(id: unknown, origin: string): PublicUserInfo {
  const person = findPerson(String(id), origin);
  if (!person) throw invalid('User does not exist');
  return person;
}

export const everybody = (origin: string): PublicUserInfo[] =>
  [...creators, ...allUsers()].map(({ id }) => knownPerson(id, origin));

export function statsOf(id: string) {
  const isTheirs = ({ creator }: { creator: string }) => creator === id;
  const characters = listedCharacters().filter(isTheirs);
  const counters = [...characters, ...listedStories().filter(isTheirs)].map((work) => countersOf(work.id));
  const total = (key: 'likes' | 'messages') => counters.reduce((sum, counted) => sum + counted[key], 0);
  return {
    followees_count: follows.to(id).length,
    followers_count: follows.of(id).length,
    characters_received_likes: total('likes'),
    total_interactions: total('messages'),
    created_characters_count: characters.length,
  };
}
