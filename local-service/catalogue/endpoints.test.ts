import { addUser, type ServiceUser } from '../accounts/users';
import type { Call } from '../endpoint';
import { endpoints } from '../endpoints';
import { drawPicture } from '../pictures/drawPicture';
import { characters } from './catalogue';
import { characterDetail, storyDetail } from './records';
import { stories } from './stories';

// biome-ignore lint/suspicious/noExplicitAny: answers as a client would read them
function ask(path: `/${string}`, body: object = {}, user?: ServiceUser): any {
  const call: Call = { body, user, headers: {}, origin: '', signal: new AbortController().signal };
  return endpoints[path]!.answer(call);
}

let user: ServiceUser;
beforeEach(() => {
  user = addUser(`${Math.random()}@wexly.test`);
});

test.each([...characters, ...stories])('$id has all that it names, and a picture', (item) => {
  const isStory = 'opening' in item;
  expect(() => (isStory ? storyDetail(item, '') : characterDetail(item, ''))).not.toThrow();
  expect(drawPicture(item.id, item.cast)).not.toMatch(/NaN|undefined/);
});

test('the recommended feed goes through everything once, in an order of its own for each session', () => {
  const idsOf = (session_id: string) =>
    [0, 1, 2, 3, 4].flatMap((page) =>
      ask('/recommend/recommend_feed/list', { page, size: 21, session_id, nsfw: true }).list.map(
        // biome-ignore lint/suspicious/noExplicitAny: as above
        ({ data }: any) => data.story_id ?? data.character.character_id,
      ),
    );
  const ids = idsOf('one');
  expect(new Set(ids).size).toBe(characters.length + stories.length);
  expect(ids).toHaveLength(characters.length + stories.length);
  expect(idsOf('one')).toEqual(ids);
  expect(idsOf('two')).not.toEqual(ids);
});

test('lists keep to the filter', () => {
  const filter = { size: 100, gender: 'female', tag_ids: ['sci-fi', 'history'], content_type: 1 };
  const { list } = ask('/character/get/public_list', { ...filter, sorting: 'New' });
  expect(list.length).toBeGreaterThan(3);
  for (const { character } of list) {
    expect(character).toMatchObject({ gender: 'female', content_type: 1, nsfw: false });
    expect(character.tag_ids.some((id: string) => filter.tag_ids.includes(id))).toBe(true);
  }
  expect(() => ask('/character/get/public_list', { sorting: 'Oldest' })).toThrow('Invalid sorting');
});

test('a search forgives a typing mistake and is remembered until it is cleared', () => {
  const search = { search_term: 'Odalsy', page: 1, size: 20, tags: [], sorting: 'Comprehensive' };
  expect(ask('/search/character_search', search, user)).toMatchObject({
    total: 1,
    hits: [{ nickname: 'Odalys Fenn' }],
  });
  expect(ask('/search/recent_history', { size: 10 }, user)).toEqual(['Odalsy']);
  ask('/search/clear_history', {}, user);
  expect(ask('/search/recent_history', { size: 10 }, user)).toEqual([]);
});

test('a chat keeps its copy of a role card and tells when the card has changed', () => {
  const persona = { nickname: 'Robin', gender: 'other', age: 30 };
  const first = ask('/user/profile_card/set', persona, user);
  const second = ask('/user/profile_card/set', { ...persona, make_default: true }, user);
  const { list } = ask('/user/profile_card/list', { page: 0, size: 10 }, user);
  expect(list.filter((card: { make_default: boolean }) => card.make_default)).toEqual([second]);

  const chat = { character_id: '1101' };
  const { profile_card_id } = first;
  ask('/character_memory/choose_user_profile', { ...chat, profile_card_id }, user);
  ask('/user/profile_card/set', { ...persona, profile_card_id, nickname: 'Robyn' }, user);
  const copy = () => ask('/character_memory/get_user_profile', chat, user);
  expect(copy()).toMatchObject({ nickname: 'Robin', need_update: true });
  ask('/character_memory/update_latest_profile', chat, user);
  expect(copy()).toMatchObject({ nickname: 'Robyn', need_update: false });

  expect(() => ask('/user/profile_card/set', { ...persona, age: 17 }, user)).toThrow('Invalid age');
});

test('starter picks lead a new user to a first chat, and the first role card ends the first run', () => {
  ask('/starter_picks/orientation', { orientation_preference: 'male' }, user);
  const [tag] = ask('/starter_picks/tags', { orientation_preference: 'male' }, user);
  const picks = ask('/starter_picks/tag/characters', { tag_id: tag.tag_id }, user);
  expect(picks).toHaveLength(tag.character_count);
  // The tag's picture grows into the first card.
  expect(picks[0]).toMatchObject({ gender: 'male', image_url: tag.image_url });
  const { character_id } = picks[0];
  ask('/starter_picks/complete', { is_skip: false, tag_id: tag.tag_id, character_id }, user);
  expect(user.record.onboarding_status).toBe('profile_setup');
  ask('/user/profile_card/set', { nickname: 'Robin', gender: 'male', age: 18 }, user);
  expect(user.record.onboarding_status).toBe('completed');
});
