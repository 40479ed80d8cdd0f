import { renderHook } from '@testing-library/react';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useRecord } from './useRecord';

test('a profile in the background outlasts any number of chats', () => {
  getChatPreloadCache('profile').getState().setChatPreloadData({ nickname: 'Ada' });
  const { result, rerender } = renderHook(() => useRecord('profile', 'nickname'));
  for (let chat = 0; chat < 20; chat += 1) getChatPreloadCache(`${chat}`);
  rerender();
  expect(result.current.nickname).toBe('Ada');
});
