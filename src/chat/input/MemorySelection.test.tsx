import { fireEvent, render, screen } from '@testing-library/react';
import { historyOf } from '#/chat/core/chatHistoryPages';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { startSelection } from '#/chatdata/state/selection';
import { useChatStore } from '#/chatdata/state/useChatStore';
import type { HistoryRecord } from '#/chatdata/types';
import { TestFrame } from '#/ui/TestFrame';
import { MemorySelection } from './MemorySelection';

const record = (sequence: number): HistoryRecord => ({
  sequence,
  sender_type: 'character',
  content: `Message ${sequence}`,
  content_type: 'text',
  timestamp: sequence,
});

test.each([
  ['the greeting of a long chat is left out', [1], [7, 8, 9], ['7', '8', '9']],
  ['what was loaded up to the end is one piece', [1, 2, 3], [4, 5], ['1', '2', '3', '4', '5']],
  // A picture that was deleted has had a number, too.
  ['a number that the service skips parts nothing', [], [1, 2, 4], ['1', '2', '4']],
])('Quick Select takes one piece of the talk: %s', (chatKey, kept, page, expected) => {
  getMsgCache(chatKey)
    .getState()
    .addOrUpdateMessages([...kept, ...page].map(record));
  historyOf({ chatKey }).setState({ joined: new Set(page.slice(1)) });
  startSelection('memory');
  render(<MemorySelection characterId={chatKey} isActive />, { wrapper: TestFrame });
  const quickSelect = () => screen.getByRole('checkbox');
  fireEvent.click(quickSelect());
  expect([...useChatStore.getState().selectedMessages].sort()).toEqual(expected);
  expect(quickSelect().getAttribute('aria-checked')).toBe('true');
  fireEvent.click(quickSelect());
  expect(useChatStore.getState().selectedMessages.size).toBe(0);
});
