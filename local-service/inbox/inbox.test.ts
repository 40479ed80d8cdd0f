/** @jest-environment node */

import { addUser, type ServiceUser } from '../accounts/users';
import { endpoints } from '../endpoints';
import { addToInbox } from './inbox';

const call = (user: ServiceUser, path: `/${string}`, body = {}) =>
  endpoints[path]!.answer({ user, body, headers: {}, origin: '', signal: new AbortController().signal });

test('only its owner reads a message, and only through its own list', () => {
  const [ada, ben] = [addUser('ada@wexly.test', true), addUser('ben@wexly.test', true)];
  const { message_id } = addToInbox(ada, { list: 'user', title: 'Hello', content: '' });
  const status = () => call(ada, '/message/notification/get_unread_status');

  expect(() => call(ben, '/user_message_notification/detail', { message_id })).toThrow('does not exist');
  expect(() => call(ada, '/system_message_notification/detail', { message_id })).toThrow('does not exist');
  expect(status()).toMatchObject({ unread_messages: true, unread_user_messages: true });
  call(ada, '/user_message_notification/detail', { message_id });
  expect(status()).toMatchObject({ unread_messages: false, unread_user_messages: false });
});
