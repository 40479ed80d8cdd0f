/** @jest-environment node */

import { addUser } from '../accounts/users';
import type { UserCall } from '../endpoint';
import { endpoints } from '../endpoints';
import { leaveWithGems } from '../gems';
import { addMessages, chatOf } from './chats';
import { replyCost } from './memory';

const ID = '1101';
const K = 1024;

function newUser() {
  const user = addUser(`${crypto.randomUUID()}@wexly.test`, true);
  const call = (path: `/${string}`, body: object) => endpoints[path]!.answer({ user, body } as UserCall);
  const save = (change: object) =>
    call('/chat_setting/save', {
      character_id: ID,
      conversation_style: 1,
      message_length: 300,
      auto_msg_length: false,
      text_model_id: '13',
      context_length: 64 * K,
      context_length_mode: 1,
      temperature: 2,
      ...change,
    });
  return { user, call, save, chat: chatOf(user, ID) };
}

test.each([
  ['the minimum', 0, {}, 4],
  ['the limit', 100_000, { context_length: 16 * K }, 14],
  ['what the model can hold', 100_000, { text_model_id: '11' }, 7],
  ['the memory in use', 20_000, {}, 17],
])('a reply costs by %s', (_, tokens, change, gems) => {
  const { user, save, chat } = newUser();
  addMessages(user, ID, [{ content: 'word'.repeat(tokens) }]);
  save(change);
  expect(replyCost(user, chat)).toBe(gems);
});

test('style and length show in the next reply', () => {
  const { save, chat } = newUser();
  const words = () => chat.compose('Tell me a story').split(/\s+/).length;
  expect(words()).toBeGreaterThan(50);
  save({ conversation_style: 2, message_length: 50 });
  expect(words()).toBeLessThanOrEqual(50);
  expect(chat.compose('Tell me a story')).not.toMatch(/[*"]/);
});

test('what can not be set is refused', () => {
  const { user, call, save } = newUser();
  expect(() => save({ conversation_style: 6 })).toThrow('style');
  expect(() => save({ message_length: 801 })).toThrow('message length');
  expect(() => save({ context_length: 4 * K - 1 })).toThrow('context length');
  const pinned = { character_id: ID, pin_memory_content: 'a'.repeat(2001) };
  expect(() => call('/character_memory/update_pin_memory', pinned)).toThrow('too long');
  leaveWithGems(user, 99);
  call('/media_setting/save', { auto_gen_image: true, auto_gen_video: false });
  expect(() => call('/media_setting/save', { auto_gen_video: true })).toThrow('Not enough gems');
});
