/** @jest-environment node */

import { addUser, type ServiceUser } from '../accounts/users';
import { creators } from '../catalogue/creators';
import { addCharacter } from '../create/samples';
import { endpoints } from '../endpoints';
import { inboxOf } from '../inbox/inbox';

let ada: ServiceUser;
let ben: ServiceUser;

// biome-ignore lint/suspicious/noExplicitAny: answers as they are sent
const call = (user: ServiceUser, path: `/${string}`, body = {}): any =>
  endpoints[path]!.answer({ user, body, headers: {}, origin: '', signal: new AbortController().signal });

const make = (fields = {}) => addCharacter(ada, 'a woman', { is_public: true, ...fields });
const idsOf = ({ list }: { list: { item_id: string }[] }) => list.map(({ item_id }) => item_id);

beforeEach(() => {
  ada = addUser('ada@wexly.test', true);
  ben = addUser('ben@wexly.test', true);
});

test('a like is in the list, the record, the counters and the inbox, until it is taken back', () => {
  const character_id = make().id;
  const counted = () => [
    call(ben, '/user/likes/character_list').characters.length,
    call(ben, '/character/get/public', { character_id }).stats.like_counts,
    call(ben, '/user/stats_info', { user_id: ada.id }).characters_received_likes,
  ];
  call(ben, '/user/like/character', { character_id });
  expect(counted()).toEqual([1, 1, 1]);
  call(ben, '/user/like/character', { character_id });
  expect(counted()).toEqual([0, 0, 0]);
  expect(inboxOf(ada).filter(({ data }) => data?.scene === 'liked_work')).toHaveLength(1);
});

test('nobody follows or blocks themselves, or somebody unknown', () => {
  for (const id of [ada.id, '17']) {
    expect(() => call(ada, '/user/follow/user', { user_id: id })).toThrow();
    expect(() => call(ada, '/user/blacklist/add', { blocked_user_id: id, block_type: 1 })).toThrow();
  }
});

test('others see what is public and has passed, and mature works when they ask for them', () => {
  const [plain, mature] = [make(), make({ nsfw: true }), make({ is_public: false })];
  make().made.verdict = { review_stage: 'pass', minor_review_status: 'rejected' };
  const seen = (nsfw: boolean) =>
    idsOf(call(ben, '/character/list/creator/v2', { creator_id: ada.id, nsfw }));
  expect([seen(false), seen(true)]).toEqual([[plain.id], [mature.id, plain.id]]);
  expect(call(ada, '/user/created/list').total).toBe(4);
});

test('pins come first, and a deleted work frees its pin', () => {
  const ids = [make(), make(), make(), make()].map(({ id }) => id);
  const pin = (item_id?: string) => call(ada, '/character/toggle_pin', { item_id, item_type: 'character' });
  ids.slice(0, 3).forEach(pin);
  expect(idsOf(call(ada, '/user/created/list'))).toEqual([ids[2], ids[1], ids[0], ids[3]]);
  expect(() => pin(ids[3])).toThrow('up to 3 pins allowed');
  call(ada, '/character/delete', { character_id: ids[0] });
  expect(pin(ids[3])).toEqual({ is_pinned: true });
});

test('a rejection can be appealed once, by the owner', () => {
  const { id: character_id, made } = make();
  made.verdict = { review_stage: 'pass', minor_review_status: 'rejected' };
  expect(() => call(ben, '/character/appeal', { character_id })).toThrow();
  call(ada, '/character/appeal', { character_id });
  expect(made.verdict.minor_review_status).toBe('pending');
  expect(() => call(ada, '/character/appeal', { character_id })).toThrow();
});

test.each([1, 2])('a block of type %i empties the search, unless the filter is off', (block_type) => {
  const nickname = ['Quillfeather', 'Zanzibarth'][block_type - 1];
  make({ nickname });
  const [blocker, blocked] = block_type === 1 ? [ben, ada] : [ada, ben];
  const found = () => [
    call(ben, '/search/character_search', { search_term: nickname }).total,
    call(ben, '/search/user_search', { search_term: ada.id }).total,
    call(ben, '/search/user_search', { search_term: ada.id, enable_blacklist_filter: false }).total,
  ];
  expect(found()).toEqual([1, 1, 1]);
  call(blocker, '/user/blacklist/add', { blocked_user_id: blocked.id, block_type });
  expect(found()).toEqual([0, 0, 1]);
});

test("Home's Following series holds the followed, but not the blocked", () => {
  const { id } = creators[0]!;
  const series = () => call(ben, '/character/get/public_list', { sorting: 'FollowersCharacterNew' }).list;
  call(ben, '/user/follow/user', { user_id: id });
  expect(series()).not.toEqual([]);
  call(ben, '/user/blacklist/add', { blocked_user_id: id, block_type: 1 });
  expect(series()).toEqual([]);
});
