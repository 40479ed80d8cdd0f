import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError } from 'axios';
import { createElement } from 'react';
import { unload } from 'swr';
import { getRelationshipGiftInventory, sendRelationshipGift } from '#/relationship/relationshipApi';
import { useUserStore } from '#/stores/useUserStore';
import { useToastStore } from '#/ui/toasts/showToast';
import { useFlowers, useLuckyEggs } from './useGifts';

jest.mock('#/relationship/relationshipApi');
jest.mock('#/chat/core/chatHistoryPages', () => ({ reloadHistory: async () => [] }));

beforeEach(() => useUserStore.setState({ userId: '1' }));

const lost = new AxiosError('Network Error');

test.each([
  ['was answered while two were given', undefined, 6, undefined],
  ['arrived without an answer', lost, 4, undefined],
  ['never arrived', lost, 5, 'Failed to send message'],
  ['nobody can ask about', lost, undefined, "We can't reach Wexly right now."],
])('of a lucky egg that %s', async (_, failure, left, text) => {
  useToastStore.setState({ toast: null });
  unload({ revalidate: false });
  jest.mocked(getRelationshipGiftInventory).mockResolvedValue(5);
  jest.mocked(sendRelationshipGift).mockImplementation(async () => {
    jest.mocked(getRelationshipGiftInventory).mockImplementation(async () => left ?? Promise.reject(lost));
    if (failure) throw failure;
    return { relationship_level_up_result: { level_changed: false } } as never;
  });
  const { result, unmount } = renderHook(() => useLuckyEggs('1'));
  await waitFor(() => expect(result.current.stock).toBe(5));
  act(() => void result.current.send(1));
  expect(result.current.stock).toBe(4);
  await waitFor(() => expect(result.current.stock).toBe(left ?? 4));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(useToastStore.getState().toast?.text2).toBe(text);
  unmount();
});

test('flowers that were given on another page count as soon as the chat is in front again', async () => {
  let isFocused = true;
  const changed = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => {
      changed.add(listener);
      return () => changed.delete(listener);
    },
  };
  const focus = (isInFront: boolean) =>
    act(() => {
      isFocused = isInFront;
      for (const tell of changed) tell();
    });
  jest.mocked(getRelationshipGiftInventory).mockResolvedValue(0);
  const { result } = renderHook(() => useFlowers('1'), {
    wrapper: ({ children }) => createElement(NavigationContext, { value: navigation as never }, children),
  });
  await waitFor(() => expect(result.current.isEmpty).toBe(true));
  focus(false);
  jest.mocked(getRelationshipGiftInventory).mockResolvedValue(10);
  focus(true);
  await waitFor(() => expect(result.current.stock).toBe(10));
});
