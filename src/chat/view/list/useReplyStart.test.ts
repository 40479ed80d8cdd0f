import type { LegendListRef } from '@legendapp/list/react-native';
import { act, renderHook } from '@testing-library/react';
import { buildPendingMessage } from '#/chat/core/buildPendingMessage';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useReplyStart } from './useReplyStart';

test('who writes on as soon as a reply is there is not taken back to its beginning', () => {
  const place = { distanceFromEnd: 0, scrollLength: 500, scroll: 900, positionByKey: () => 400 };
  const list = { getState: () => place, scrollToKey: jest.fn() } as unknown as LegendListRef;
  const { addOrUpdateMessages, replaceMessages } = getMsgCache('7').getState();
  const dots = buildPendingMessage('7', 'story', 'user', '...');
  addOrUpdateMessages([dots]);
  const { result } = renderHook(() => useReplyStart('7', { current: list }, false));

  act(() =>
    replaceMessages([dots.id], [{ sequence: '3', sender_type: 'story', content: 'Once upon a time' }]),
  );
  expect(result.current.isArriving).toBe(true);
  act(() => addOrUpdateMessages([buildPendingMessage('7', 'user', 'story', 'Go on.')]));
  expect(result.current.isArriving).toBe(false);
});
