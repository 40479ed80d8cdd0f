import { findCharacter, findStory, knownCharacter } from '../catalogue/catalogue';
import { maySee, reviewOf } from '../catalogue/made';
import { characterRecord, characterStats } from '../catalogue/records';
import { chatsOf } from '../chat/chats';
import { type Endpoints, forUser, invalid, pageOf } from '../endpoint';
import { tellOwner } from '../inbox/inbox';
import { favorites, likes } from './ties';

const knownWork = (id: unknown) => findStory(String(id)) ?? knownCharacter(id);

const toggle = (ties: typeof likes, scene: 'liked_work' | 'favorited_work', told: string) =>
  forUser(({ body, user }) => {
    const work = knownWork(body.character_id);
    // What has become private since can still be let go.
    if (!ties.has(user.id, work.id) && !maySee(work, user)) throw invalid('Character does not exist');
    if (ties.toggle(user.id, work.id)) {
      if ('title' in work) tellOwner(work.creator, user, told, { scene, story_id: work.id });
      else tellOwner(work.creator, user, told, { scene, character_id: work.id });
    }
    return marksOf(user.id, work.id);
  });

const marksOf = (userId: string, id: string) => ({
  is_liked: likes.has(userId, id),
  is_followed: favorites.has(userId, id),
});

const list = (ties: typeof likes) =>
  forUser(({ body, user, origin }) => {
    const kept = ties.of(user.id).flatMap((id) => findCharacter(id) ?? []);
    const characters = pageOf(kept, body).map((character) => ({
      ...characterRecord(character, origin),
      ...characterStats(character),
      ...reviewOf(character),
      has_chatted: chatsOf(user).some((chat) => chat.id === character.id && chat.isListed),
    }));
    return { characters, total_pages: Math.ceil(kept.length / (body.size ?? 20)) };
  });

/** Likes and favourites. A story is liked under its id, as a character is. */
export const keptEndpoints: Endpoints = {
  '/user/like/character': toggle(likes, 'liked_work', 'liked your work!'),
  '/user/follow/character': toggle(favorites, 'favorited_work', 'added your work to their favorites!'),
  '/user/follow/character-remove': forUser(({ body: { character_ids }, user }) => {
    if (!Array.isArray(character_ids)) throw invalid('Invalid character ids');
    for (const id of character_ids) favorites.remove(user.id, String(id));
    return { character_ids };
  }),
  '/user/character_stats': forUser(({ body, user }) => marksOf(user.id, knownWork(body.character_id).id)),
  '/user/likes/character_list': list(likes),
  '/user/followed/character/list': list(favorites),
};
