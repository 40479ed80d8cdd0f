import { act, renderHook } from '@testing-library/react';
import { authPost } from '#/net/authClient';
import { useUserStore } from '#/stores/useUserStore';
import { useCharacterMarks } from './useCharacterMarks';

jest.mock('#/net/authClient');
jest.mock('#/net/publicClient');

test('a like that arrives after a later favourite still shows', async () => {
  useUserStore.setState({ userId: '1' });
  const marks = { is_liked: false, is_followed: false };
  let arrive = () => {};
  const line = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  jest.mocked(authPost).mockImplementation(async (path) => {
    if (path === '/user/like/character') {
      await line;
      marks.is_liked = true;
    }
    if (path === '/user/follow/character') marks.is_followed = true;
    return { ...marks } as never;
  });
  const { result } = renderHook(() => useCharacterMarks('7'));
  const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  await settle();
  act(() => void result.current.toggleLike());
  act(() => void result.current.toggleFavorite());
  await settle();
  expect(result.current).toMatchObject({ isLiked: true, isFavorite: true });
  arrive();
  await settle();
  expect(result.current).toMatchObject({ isLiked: true, isFavorite: true });
});
