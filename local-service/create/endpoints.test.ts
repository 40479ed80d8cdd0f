/** @jest-environment node */
import { encode } from 'jpeg-js';
import { addUser, type ServiceUser } from '../accounts/users';
import { setClock } from '../clock';
import { endpoints } from '../endpoints';
import { gemsOf } from '../gems';
import { addFile } from '../uploads/uploads';
import { addCharacter, addStory } from './samples';

jest.mock('../settings', () => ({ settings: { pace: 1000 } }));

// biome-ignore lint/suspicious/noExplicitAny: answers as a client would read them
const ask = async (path: `/${string}`, body: object, user?: ServiceUser): Promise<any> =>
  endpoints[path]!.answer({ body, user, headers: {}, origin: '', signal: new AbortController().signal });

const ada = addUser('ada@wexly.test', true);
const bob = addUser('bob@wexly.test', true);
const { id, made } = addCharacter(ada, 'a woman', {});
const story = addStory(ada, 'a man', {}).made.fields;

afterEach(() => setClock());

test('others find a character once it is public and has passed', async () => {
  const find = async () => (await ask('/search/character_search', { search_term: 'Zyxwan' }, bob)).total;
  const fields = { ...made.fields, nickname: 'Zyxwan', is_public: true };
  const { character_id } = await ask('/character/create', fields, ada);
  setClock('2000-01-01');
  expect(await find()).toBe(0);
  await expect(ask('/character/get/public', { character_id }, bob)).rejects.toThrow('does not exist');
  setClock('2100-01-01');
  expect(await find()).toBe(1);

  const banned = { ...fields, character_id, greeting: 'A\nforbidden word' };
  expect(await ask('/character/update', banned, ada)).toEqual({ is_banned: true });
  expect(await find()).toBe(0);
});

test.each([
  ['/character/create', { ...made.fields, nickname: '' }, ada, 2],
  ['/character/create', { ...made.fields, nickname: 'x'.repeat(51) }, ada, 2],
  ['/character/create', made.fields, bob, 2],
  ['/character/delete', { character_id: id }, bob, 2],
  ['/story/create', { ...story, development_detail: 'é'.repeat(600_000) }, ada, 12],
  ['/story/create', { ...story, is_public: true, character_ids: ['1101'] }, ada, 13],
] as const)('%s refuses (%#)', (path, body, user, code) =>
  expect(ask(path, body, user)).rejects.toMatchObject({ code }),
);

test('a user keeps ten drafts, and nobody else reads them', async () => {
  const save = () => ask('/draft/save', { draft_id: '', payload_json: {} }, ada);
  const [first] = await Promise.all(Array.from({ length: 10 }, save));
  await expect(save()).rejects.toThrow('up to 10');
  await expect(ask('/draft/get', first, bob)).rejects.toThrow('does not exist');
});

test('only a generation that succeeds is paid', async () => {
  const total = () => gemsOf(bob).red + gemsOf(bob).blue;
  const generate = (image_description: string) =>
    ask('/character/generate_image_v2', { image_description, generate_num: 4 }, bob);
  const before = total();
  await expect(generate('forbidden')).rejects.toThrow();
  expect(await generate('a witch')).toHaveLength(4);
  expect(total()).toBe(before - 20);
});

test('the head is found where the picture has one', async () => {
  const data = Buffer.alloc(200 * 400 * 4, 20);
  for (let y = 60; y < 140; y++) for (let x = 110; x < 170; x++) data.set([230, 180, 150], (y * 200 + x) * 4);
  const photo = encode({ data, width: 200, height: 400 }).data;
  const image = addFile({ owner: ada.id, type: 'image/jpeg', name: '' }, photo);
  const { x, y, w, h } = await ask('/character/head_area', { image });
  expect(Math.hypot(x + w / 2 - 140, y + h / 2 - 100)).toBeLessThan(10);
});

test('a public story without a cast leaves the filtered lists whole', async () => {
  addStory(ada, 'a man', { is_public: true });
  expect((await ask('/story/list', { gender: 'female' }, bob)).storys).not.toHaveLength(0);
});

test('the comments on a private character are private', async () => {
  const comment = await ask('/comment/publish', { target_type: 1, target_id: id, content: 'Secret' }, ada);
  expect((await ask('/comment/detail', comment, ada)).content).toBe('Secret');
  for (const path of ['/comment/detail', '/comment/translate', '/comment/like'] as const) {
    await expect(ask(path, comment, bob)).rejects.toThrow('does not exist');
  }
});
