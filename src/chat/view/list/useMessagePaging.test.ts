import type { LegendListRef } from '@legendapp/list/react-native';
import { act, renderHook } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { authClient } from '#/net/authClient';
import { requireSuccess } from '#/net/http';
import { useUserStore } from '#/stores/useUserStore';
import { useMessagePaging } from './useMessagePaging';

const newest = [{ sequence: 21, content: 'Hi', sender_type: 'character', content_type: 'text' }];

test.each<[string, object, boolean]>([
  ['after trouble of the service', { code: 3, msg: 'Please wait' }, true],
  ['not after a refusal', { code: 7, msg: 'This character is gone' }, false],
])('an older page is asked for again: %s', async (_, answer, isAskedAgain) => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const cursors: unknown[] = [];
  jest.spyOn(authClient, 'post').mockImplementation(async (url, body) => {
    const { sequence } = body as { sequence?: string };
    if (url.endsWith('/chat/history')) cursors.push(sequence);
    return requireSuccess({ data: sequence === '20' ? answer : { code: 0, data: newest } } as AxiosResponse);
  });
  useUserStore.getState().setUserId(`${isAskedAgain}`);

  const list = { getState: () => ({ data: [{ id: '21' }], isNearStart: true }) } as unknown as LegendListRef;
  const { result } = renderHook(() => useMessagePaging({ chatKey: '7', isStory: false }, { current: list }));
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(getMsgCache('7').getState().messages[21]).toBeDefined();
  await act(async () => {
    void result.current.onStartReached();
    await jest.advanceTimersByTimeAsync(1000);
  });
  expect(cursors).toEqual(['0', '20']);
  expect(result.current.isLoading).toBe(isAskedAgain);
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(cursors.length > 2).toBe(isAskedAgain);
});
