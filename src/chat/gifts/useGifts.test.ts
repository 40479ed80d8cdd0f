import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError } from 'axios';
import { unload } from 'swr';
import { getRelationshipGiftInventory, sendRelationshipGift } from '#/relationship/relationshipApi';
import { useToastStore } from '#/ui/toasts/showToast';
import { useLuckyEggs } from './useGifts';

jest.mock('#/relationship/relationshipApi');
jest.mock('#/chat/core/chatHistoryPages', () => ({ reloadHistory: async () => [] }));

const lost = new AxiosError('Network Error');

test.each([
  ['was answered while two were given', undefined, 6, undefined],
  ['arrived without an answer', lost, 4, undefined],
  ['never arrived', lost, 5, 'Failed to send message'],
])('of a lucky egg that %s', async (_, failure, left, text) => {
  useToastStore.setState({ toast: null });
  unload({ revalidate: false });
  jest.mocked(getRelationshipGiftInventory).mockResolvedValue(5);
  jest.mocked(sendRelationshipGift).mockImplementation(async () => {
    jest.mocked(getRelationshipGiftInventory).mockResolvedValue(left);
    if (failure) throw failure;
    return { relationship_level_up_result: { level_changed: false } } as never;
  });
  const { result, unmount } = renderHook(() => useLuckyEggs('1'));
  await waitFor(() => expect(result.current.stock).toBe(5));
  act(() => void result.current.send(1));
  expect(result.current.stock).toBe(4);
  await waitFor(() => expect(result.current.stock).toBe(left));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(useToastStore.getState().toast?.text2).toBe(text);
  unmount();
});
