import { type Endpoints, forAnyone, forUser, invalid, pageOf, type UserCall } from '../endpoint';
import { knownPerson, statsOf } from './people';
import { blocks, follows } from './ties';

function somebodyElse(id: unknown, { user, origin }: UserCall) {
  const person = knownPerson(id, origin);
  if (person.user_id === user.id) throw invalid('You cannot do this to yourself');
  return person;
}

function blocksOfType(type: unknown) {
  if (type !== 1 && type !== 2) throw invalid('Invalid block type');
  return blocks[type];
}

/** Profiles, and who follows or blocks whom. */
export const peopleEndpoints: Endpoints = {
  '/user/get/public': forUser(({ body, user, origin }) => {
    const person = knownPerson(body.user_id, origin);
    return { ...person, is_followed: follows.has(user.id, person.user_id) };
  }),
  '/user/stats_info': forAnyone(({ body, origin }) => statsOf(knownPerson(body.user_id, origin).user_id)),
  '/user/follow/user': forUser((call) => {
    const { user_id, is_deleted } = somebodyElse(call.body.user_id, call);
    if (is_deleted && !follows.has(call.user.id, user_id)) throw invalid('User does not exist');
    return { is_followed: follows.toggle(call.user.id, user_id) };
  }),
  '/user/follower_list': forUser(({ body, user, origin }) => {
    const { user_id } = knownPerson(body.user_id, origin);
    if (![1, 2].includes(body.followed_type)) throw invalid('Invalid followed type');
    const ids = body.followed_type === 1 ? follows.of(user_id) : follows.to(user_id);
    const user_list = pageOf(ids, body).map((id) => {
      const { nickname, avatar_url } = knownPerson(id, origin);
      return {
        user_id: id,
        nickname,
        avatar: avatar_url,
        created_characters_count: statsOf(id).created_characters_count,
        is_mutual: follows.has(user_id, id) && follows.has(id, user_id),
        is_i_followed_him: follows.has(user.id, id),
      };
    });
    return { user_list, total: ids.length };
  }),

  '/user/blacklist/add': forUser((call) => {
    const { user_id } = somebodyElse(call.body.blocked_user_id, call);
    blocksOfType(call.body.block_type).add(call.user.id, user_id);
    return { blocked_user_id: user_id };
  }),
  '/user/blacklist/remove': forUser(({ body: { block_type, blocked_user_id }, user }) => {
    blocksOfType(block_type).remove(user.id, blocked_user_id);
    return { blocked_user_id };
  }),
  '/user/blacklist/list': forUser(({ body, user, origin }) => {
    const ids = blocksOfType(body.block_type).of(user.id);
    const shown = pageOf(ids, { page: body.page, size: body.page_size }, 1);
    return { users: shown.map((id) => knownPerson(id, origin)), total: ids.length };
  }),
};
