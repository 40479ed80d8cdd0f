/** @jest-environment node */

import { addUser, type ServiceUser } from '../accounts/users';
import { inboxOf } from '../inbox/inbox';
import { hasDone } from '../wallet/deeds';
import { findComment } from './comments';
import { commentEndpoints } from './endpoints';

const call = async (path: `/${string}`, user: ServiceUser, body: object) =>
  commentEndpoints[path]!.answer({
    user,
    body,
    headers: {},
    origin: '',
    signal: new AbortController().signal,
  });

const publish = (user: ServiceUser, content: string, more = {}) =>
  call('/comment/publish', user, { target_type: '1', target_id: '1101', content, ...more }) as Promise<{
    comment_id: string;
  }>;

test.each([
  [' ', {}, 'empty'],
  ['x'.repeat(501), {}, 'too long'],
  ['Hello', { root_id: '999999', parent_id: '999999' }, 'does not exist'],
])('refusal %# of a post', async (content, more, reason) => {
  await expect(publish(addUser('a@wexly.test', true), content, more)).rejects.toThrow(reason);
});

test('a reply tells the author, counts for the mission, and goes with its comment', async () => {
  const [author, other] = [addUser('b@wexly.test', true), addUser('c@wexly.test', true)];
  const { comment_id } = await publish(author, 'Short');
  const reply = await publish(other, 'one two three four five six seven eight nine ten', {
    root_id: comment_id,
    parent_id: comment_id,
  });
  expect([hasDone(author, 'comment'), hasDone(other, 'comment')]).toEqual([false, true]);
  expect(inboxOf(author).at(-1)?.data).toMatchObject({ scene: 'reply_comment', root_id: comment_id });

  await expect(call('/comment/delete', other, { comment_id })).rejects.toThrow('permission');
  await call('/comment/delete', author, { comment_id });
  expect(findComment(reply.comment_id)).toBeUndefined();
});
