import type { LegendListRef } from '@legendapp/list/react-native';
import { act, renderHook } from '@testing-library/react';
import { getChatStreamingCache } from '#/chatdata/state/getChatStreamingCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useFollowReply } from './useFollowReply';

/** `below`: how much of the list is out of sight; `up`: how far the reader has scrolled to get there. */
test.each([
  ['whole, with its last line in view', { below: 40, isWhole: true }, true],
  ['whole, and longer than the screen', { below: 60, isWhole: true }, false],
  ['whole, under somebody who has looked up a little', { below: 30, isWhole: true, up: 30 }, false],
  ['growing so slowly that its end is still in view', { below: 10, isWhole: false }, false],
  ['growing, and its reader has scrolled to its end', { below: 10, isWhole: false, up: -50 }, true],
])('a reply that fills the screen: %s', (_, { below, isWhole, up }: Place, isRead) => {
  jest.useFakeTimers();
  const place = { distanceFromEnd: below, scroll: 500 };
  const list = { getState: () => place } as unknown as LegendListRef;
  const { result } = renderHook(() => useFollowReply('7', { current: list }));
  const { onReachMaxHeight, scrolling } = result.current;
  const reply = getChatStreamingCache('7');
  act(() => {
    useChatStore.getState().setIsSending(true);
    reply.getState().start();
    onReachMaxHeight();
    scrolling.onContentSizeChange();
    if (up) {
      scrolling.onUserScroll();
      place.scroll -= up;
      scrolling.onScroll();
    }
    jest.advanceTimersByTime(5000);
  });
  act(() => useChatStore.getState().setIsSending(!isWhole));
  act(() => jest.advanceTimersByTime(5000));
  expect(reply.getState().isUserAtBottom).toBe(isRead);
});

interface Place {
  below: number;
  isWhole: boolean;
  up?: number;
}
