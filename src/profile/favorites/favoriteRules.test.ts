import { chatHistory } from '#/chatdata/chatApi';
import type { ProfileCharacter } from '#/profile/types';
import { useUserStore } from '#/stores/useUserStore';
import { isUnavailable } from './favoriteRules';

jest.mock('#/chatdata/chatApi');

test.each([
  [{ is_public: undefined }, [], false],
  [{ creator_id: 'me' }, [], false],
  [{ has_chatted: false, is_chatted: true }, ['user'], true],
  [{ is_chatted: true }, [], false],
  [{}, ['character'], true],
  [{}, ['character', 'user'], false],
  [{}, null, false],
])('a private favourite with %j and the history %j is unavailable: %p', async (fields, senders, expected) => {
  useUserStore.setState({ userId: 'me' });
  jest.mocked(chatHistory).mockImplementation(async () => {
    if (!senders) throw new Error('offline');
    return senders.map((sender_type) => ({ sender_type })) as never;
  });
  expect(await isUnavailable({ is_public: false, creator_id: 'other', ...fields } as ProfileCharacter)).toBe(
    expected,
  );
});
