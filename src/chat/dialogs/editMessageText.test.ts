import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { authPost } from '#/net/authClient';
import { editMessageText } from './editMessageText';

jest.mock('#/net/authClient', () => ({ authPost: jest.fn(async () => ({})) }));

const post = jest.mocked(authPost);
const rows = () => getMsgCache('7').getState();

beforeEach(() => {
  post.mockClear();
  rows().addOrUpdateMessages([
    {
      id: '5',
      sequence: '5',
      type: 'message',
      sender_type: 'character',
      content_type: 'text',
      content: 'Old',
    },
  ]);
});

test.each([
  [false, '/chat/edit_reply'],
  [true, '/chat/story/edit_reply'],
])('in a story: %s, the text goes to %s and then into the chat', async (isStory, path) => {
  getChatPreloadCache('7').setState({ isStory });
  await editMessageText('7', '5', ' New ');
  const body = { character_id: '7', sequence: '5', sender_type: 'character', content: ' New ' };
  expect(post.mock.lastCall?.slice(0, 2)).toEqual([path, body]);
  expect(rows().messages['5']).toMatchObject({ sequence: '5', content: ' New ' });
});

test('a refused text changes nothing', async () => {
  post.mockRejectedValueOnce(new Error('no'));
  await expect(editMessageText('7', '5', 'New')).rejects.toThrow('no');
  expect(rows().messages['5']?.content).toBe('Old');
});

test('a message that was not sent is changed here alone', async () => {
  const failed = {
    id: 'abcde',
    sequence: '6',
    sender_type: 'user',
    content: 'Helo',
    status: 'failed' as const,
  };
  rows().addOrUpdateMessages([failed]);
  await editMessageText('7', 'abcde', 'Hello');
  expect(post).not.toHaveBeenCalled();
  expect(rows().messages.abcde).toMatchObject({ content: 'Hello', status: 'failed' });
});

test('of several versions the edited one becomes the last, which the service knows', async () => {
  const version = (content: string) => ({ ...rows().messages['5']!, content });
  rows().addOrUpdateMessages([
    { ...version('One'), id: '5', retellHistory: [version('One'), version('Two')], currentRetellIndex: 0 },
  ]);
  await editMessageText('7', '5', 'Better');
  const { content, retellHistory, currentRetellIndex } = rows().messages['5']!;
  expect({ content, currentRetellIndex }).toEqual({ content: 'Better', currentRetellIndex: 1 });
  expect(retellHistory?.map((entry) => entry.content)).toEqual(['Two', 'Better']);
});
