import { convertToPlainText } from './convertToPlainText';
import { getValidVideoUrls } from './detail/getValidVideoUrls';
import { readOutline } from './detail/readOutline';
import type { InboxMessage } from './inboxApi';
import { getActorId, getChatTarget, getCommentTarget } from './list/engagement';

test.each([
  ['# News\n\nA **bold** [link](https://a.test)', 'News A bold link'],
  ['snake_case&nbsp;word', 'snakecaseword'],
  ['- "one" -- two\n\n```\ncode\n```', '"one" -- two'],
])('the plain text of %j', (markdown, text) => expect(convertToPlainText(markdown)).toBe(text));

test('lists count from their first number, and bullets are hidden', () => {
  expect(readOutline('3. a\n3. b\n   - c')).toMatchObject([
    { marker: '3.' },
    { marker: '4.', sections: [{ kind: 'blocks' }, { marker: '' }] },
  ]);
});

test.each([
  ['https://a.test/', true],
  ['wexly://chat/letter', true],
  ['mailto:help@a.test', true],
  ['intent://scan', false],
  ['tel:123', false],
  ['javascript:alert(1)', false],
])('a link to %s opens: %s', (url, opens) => {
  expect(JSON.stringify(readOutline(`[here](${url})`)).includes('"link"')).toBe(opens);
});

test('each video shows once', () => {
  expect(getValidVideoUrls(['a', ' a ', '', 'b'])).toEqual(['a', 'b']);
});

const notice = (data: object, image: string[] = []) => ({ data, image }) as InboxMessage;

test.each([0, '0', '', null])('an id of %j is not given', (none) => {
  const ids = { uid: none, character_id: none, cid: none, story_id: 7, comment_id: 8, root_id: none };
  const item = notice({ scene: 'like_comment', ...ids }, [
    'https://a.test/user/avatar/1767225600000000001.png',
  ]);
  expect(getActorId(item)).toBe('1767225600000000001');
  expect(getChatTarget(item)).toEqual({ characterId: '7', isStory: true });
  expect(getCommentTarget(item)).toStrictEqual({ target_type: '2', target_id: '7', comment_id: '8' });
});

test('a character wins over a story, and only comments lead to the comments', () => {
  const item = notice({ scene: 'liked_work', cid: 5, story_id: 7 }, ['https://a.test/superuser/avatar/1']);
  expect(getChatTarget(item)).toEqual({ characterId: '5' });
  expect(getCommentTarget(item)).toBeUndefined();
  expect(getActorId(item)).toBeUndefined();
});
