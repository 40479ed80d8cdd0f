import { act, render, renderHook, screen } from '@testing-library/react';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { TestFrame } from '#/ui/TestFrame';
import { HIGHEST_RELATIONSHIP_KEY } from '#/widget/useWidget';
import { WidgetPrompt } from './WidgetPrompt';

test('the offer counts as made once it was seen, not while it waits behind a guide', () => {
  jest.useFakeTimers();
  keyValueStore.set(HIGHEST_RELATIONSHIP_KEY, '7');
  const openChat = () => {
    const chat = render(<WidgetPrompt characterId="7" />, { wrapper: TestFrame });
    act(() => jest.advanceTimersByTime(1000));
    return { leave: chat.unmount, isOffered: !!screen.queryByText('Add Now') };
  };

  const guide = renderHook(() => useGuideTurn(true));
  const first = openChat();
  first.leave();
  guide.unmount();
  const second = openChat();
  second.leave();
  expect([first, second, openChat()].map(({ isOffered }) => isOffered)).toEqual([false, true, false]);
});
