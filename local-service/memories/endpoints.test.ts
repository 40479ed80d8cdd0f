/** @jest-environment node */
import { addUser } from '../accounts/users';
import { memoryEndpoints } from './endpoints';

const owner = addUser('owner@wexly.test', true);
const stranger = addUser('stranger@wexly.test', true);

// biome-ignore lint/suspicious/noExplicitAny: answers as they are sent
const call = (path: `/${string}`, body: object, user = owner): any =>
  memoryEndpoints[path]!.answer({
    user,
    body,
    headers: {},
    origin: '',
    signal: new AbortController().signal,
  });

const save = (fields: object) =>
  call('/plot/create', {
    character_id: '1101',
    title: 'Tea',
    messages: [{ content: 'Hello' }],
    is_public: true,
    ...fields,
  });

test('what is private is its owner’s alone, and what is 18+ comes only when asked for', () => {
  save({ title: 'Open' });
  save({ title: 'Mature', nsfw: true });
  const { plot_id } = save({ title: 'Secret', is_public: false });
  const titles = (user: typeof owner, nsfw: boolean) =>
    call('/plot/list/character', { character_id: '1101', nsfw }, user).plots.map(
      ({ title }: { title: string }) => title,
    );

  expect(titles(owner, true)).toEqual(['Secret', 'Mature', 'Open']);
  expect(titles(stranger, false)).toEqual(['Open']);
  expect(call('/plot/list/creator', { creator_id: owner.id, nsfw: true }, stranger).total).toBe(2);
  expect(call('/plot/get', { plot_id }, stranger)).toBeNull();
});

test('only the owner changes or deletes a memory', () => {
  const { plot_id } = save({});
  expect(() => call('/plot/update', { plot_id, title: 'Mine' }, stranger)).toThrow();
  expect(() => call('/plot/delete', { plot_id }, stranger)).toThrow();
  call('/plot/update', { plot_id, title: 'Coffee' });
  expect(call('/plot/get', { plot_id })).toMatchObject({ title: 'Coffee', is_public: false });
  call('/plot/delete', { plot_id });
  expect(call('/plot/get', { plot_id })).toBeNull();
});

test.each([{ title: '' }, { title: 'x'.repeat(101) }, { messages: [] }])('%j is refused', (fields) => {
  expect(() => save(fields)).toThrow(/Invalid/);
});
