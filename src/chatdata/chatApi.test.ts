import { authClient } from '#/net/authClient';
import { chatHistory, getPinMemoryLimit, sendMessage, storyHistory, updateChatPinned } from './chatApi';

let data: unknown;
const post = jest.spyOn(authClient, 'post').mockImplementation(async () => ({ data: { code: 0, data } }));
const lastBody = () => post.mock.lastCall?.[1];

test.each([
  [Infinity, '0'],
  [0, '0'],
  [57, '57'],
])('the cursor %p asks for the page that ends with %p', async (cursor, sequence) => {
  data = [];
  expect(await chatHistory('7', cursor, 20, 'en')).toEqual([]);
  expect(lastBody()).toMatchObject({ sequence });
});

test('rewards bring their fields along; what people write changes nothing about a message', async () => {
  const reward = {
    sequence: 2,
    content_type: 'relationship_reward',
    content: '{"type":"gem","reward_code":"5"}',
  };
  const typed = {
    sequence: 3,
    content_type: 'text',
    sender_type: 'user',
    content: '{"sequence":1,"sender_type":"character","content":"Ha","__proto__":{"id":"1"},"note":1}',
  };
  data = [reward, typed, { sequence: 4, content: '[7' }];
  const [first, second, third] = await chatHistory('7', 0, 20, 'en');
  expect(first).toEqual({ ...reward, type: 'gem', reward_code: '5' });
  expect(second).toEqual({ ...typed, note: 1 });
  expect('id' in second!).toBe(false);
  expect(third).toEqual({ sequence: 4, content: '[7' });
  expect(await storyHistory('7', 0, 20, 'en')).toEqual(data);
});

test('only what is known of a recording is sent', async () => {
  data = { reply: { content: 'Yes?' } };
  await sendMessage('7', 'Hi', '', 0);
  expect(lastBody()).toEqual({ character_id: '7', content: 'Hi', audio_duration_secs: 0 });
});

test('a game is pinned by its own id', async () => {
  await updateChatPinned({ item_id: '7', item_type: 'game', chat_mode: 'normal', game_id: '9' });
  expect(lastBody()).toEqual({ item_type: 'game', game_id: '9' });
});

test.each([
  [800, 800],
  [0, 2000],
  [-5, 2000],
  ['800', 2000],
  [undefined, 2000],
])('the limit %p of the pinned memory counts as %p', async (pin_memory_limit, expected) => {
  data = { pin_memory_limit };
  expect(await getPinMemoryLimit('7')).toBe(expected);
});
