import { act, renderHook } from '@testing-library/react';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { authPost } from '#/net/authClient';
import { useProfileLoad } from './useProfileLoad';

jest.mock('#/net/authClient');

test('a like outlasts an answer that was asked for before it', async () => {
  let answerMarks: (marks: object) => void = () => {};
  jest
    .mocked(authPost)
    .mockImplementation((path) =>
      path === '/user/character_stats'
        ? new Promise((resolve) => (answerMarks = resolve as typeof answerMarks))
        : new Promise(() => {}),
    );
  renderHook(() => useProfileLoad('7', false));
  const record = getChatPreloadCache('7');
  act(() => record.getState().setLikeStatus(true, 1));
  await act(async () => answerMarks({ is_liked: false, is_followed: true }));
  expect(record.getState()).toMatchObject({ isLiked: true, isFollowed: true });
});
