import { act, renderHook, waitFor } from '@testing-library/react';
import { authPost } from '#/net/authClient';
import { publicPost } from '#/net/publicClient';
import { useUserStore } from '#/stores/useUserStore';
import { FAVORITE_EVENTS, favoriteEvents } from './favoriteEvents';
import { getUserLikeCharacterListKey, setCharacterLike } from './profileApi';
import type { ProfileCharacter } from './types';
import { useProfile } from './useProfile';

jest.mock('#/net/authClient');
jest.mock('#/net/publicClient');

let answers: Record<string, unknown>;

beforeEach(() => {
  useUserStore.setState({ userId: '1', nickname: 'Me' });
  answers = { '/character/list/self': { characters: [{ character_id: 'mine' }] } };
  const answer = async (path: string) => (answers[path] ?? null) as never;
  jest.mocked(authPost).mockReset().mockImplementation(answer);
  jest.mocked(publicPost).mockReset().mockImplementation(answer);
});

test.each([undefined, '', '1'])('the id %p is the signed-in user', async (id) => {
  const { result } = renderHook(() => useProfile(id));
  await waitFor(() => expect(result.current.characterData).toEqual([{ character_id: 'mine' }]));
  expect(result.current).toMatchObject({ isSelf: true, userId: '1', nickname: 'Me' });
  expect(publicPost).not.toHaveBeenCalled();
});

test("another user's items stand once, and following moves the mark and the counter", async () => {
  const character = { item_type: 'character', item_id: '7' };
  const game = { item_type: 'game', item_id: '7', game_id: '7' };
  answers['/character/list/creator/v2'] = { list: [character, game, character] };
  answers['/user/get/public'] = { user_id: '2', nickname: 'Ada' };
  answers['/user/stats_info'] = { followees_count: 4 };
  const { result } = renderHook(() => useProfile('2'));
  await waitFor(() => expect(result.current.followerInfo).toEqual({ followees_count: 4 }));
  expect(result.current).toMatchObject({ nickname: 'Ada', creatorCreatedList: [character, game] });

  answers['/user/follow/user'] = true;
  answers['/user/get/public'] = { user_id: '2', nickname: 'Ada', is_followed: true };
  answers['/user/stats_info'] = { followees_count: 5 };
  await act(() => result.current.handleFollowUser('2'));
  expect(result.current).toMatchObject({ isFollow: true, followerInfo: { followees_count: 5 } });
});

test('only a like that the service confirmed is told', async () => {
  const listener = jest.fn();
  favoriteEvents.addListener(FAVORITE_EVENTS.LIKE_UPDATED, listener);
  answers['/user/character_stats'] = { is_liked: false };
  await expect(setCharacterLike('7', true)).rejects.toThrow();
  expect(listener).not.toHaveBeenCalled();
  answers['/user/character_stats'] = { is_liked: true };
  await setCharacterLike('7', true);
  expect(listener).toHaveBeenCalledTimes(1);
});

test('a list ends with a short page, or one that came empty', () => {
  const keyOf = getUserLikeCharacterListKey('1', { is_reverse: true, size: 2 });
  const page = (length: number) => ({ characters: Array<ProfileCharacter>(length) });
  expect([keyOf(0, null), keyOf(1, page(2))].map((key) => key?.req.page)).toEqual([0, 1]);
  expect([keyOf(1, page(1)), keyOf(1, {}), keyOf(1, null)]).toEqual([null, null, null]);
});
