import { act, renderHook } from '@testing-library/react';
import { ratingStoreRead, useRatingStore } from '#/account/useRatingStore';
import { DAY_MS } from '#/campaigns/formatting';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useUserStore } from '#/stores/useUserStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useRatingPrompt } from './useRatingPrompt';

afterEach(() => jest.useRealTimers());

test.each([
  ['a first like', '1', undefined, true],
  ['nobody signed in', null, undefined, false],
  ['an answer 59.9 days ago', '1', 59.9, false],
  ['an answer 60 days ago', '1', 60, true],
])('with %s', async (_, userId, daysAgo, opens) => {
  await ratingStoreRead;
  jest.useFakeTimers();
  useUserStore.setState({ userId });
  useRatingStore.setState({
    hasShownPromoRating: !!daysAgo,
    lastRatingAction: daysAgo ? 'close' : null,
    lastShowRatingModalTime: daysAgo ? Date.now() - daysAgo * DAY_MS : 0,
  });
  useChatStore.getState().setShowRatingModalAfterLike(true);
  const { result } = renderHook(useRatingPrompt);
  await act(async () => {});
  expect(result.current.isOpen).toBe(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.isOpen).toBe(opens);
});

test('it waits for a guide that is up', async () => {
  await ratingStoreRead;
  jest.useFakeTimers();
  useUserStore.setState({ userId: '1' });
  useRatingStore.setState({ hasShownPromoRating: false, lastRatingAction: null });
  useChatStore.getState().setShowRatingModalAfterLike(true);
  const { result } = renderHook(useRatingPrompt);
  const guide = renderHook(() => useGuideTurn(true));
  await act(async () => {});
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current.isOpen).toBe(false);
  guide.unmount();
  expect(result.current.isOpen).toBe(true);
});
