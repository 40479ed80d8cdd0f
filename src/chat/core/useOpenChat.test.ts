import { act, renderHook } from '@testing-library/react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { authClient } from '#/net/authClient';
import { buildPendingMessage } from './buildPendingMessage';
import { conversationOf } from './Conversation';
import { useOpenChat } from './useOpenChat';

const { setCurrentCharacterId } = useChatStore.getState();
const isSending = () => useChatStore.getState().isSending;

test('a chat that waits for its reply holds up no other one that is opened over it', async () => {
  useChatPersistStore.setState({ streamReplyEnabled: false });
  jest.spyOn(authClient, 'post').mockReturnValue(new Promise(() => {}));
  renderHook(() => useOpenChat('7', false));
  act(() => setCurrentCharacterId('7'));
  act(() => void conversationOf({ chatKey: '7', isStory: false }).handleSend('Hello'));
  expect(isSending()).toBe(true);

  const above = renderHook(() => useOpenChat('8', false));
  act(() => setCurrentCharacterId('8'));
  expect(isSending()).toBe(false);

  above.unmount();
  act(() => setCurrentCharacterId('7'));
  expect(isSending()).toBe(true);
});

test('a chat that was opened again over itself stays open when that page closes', () => {
  jest.spyOn(authClient, 'post').mockReturnValue(new Promise(() => {}));
  renderHook(() => useOpenChat('9', false));
  const above = renderHook(() => useOpenChat('9', false));
  act(() => setCurrentCharacterId('9'));
  above.unmount();
  act(() => void conversationOf({ chatKey: '9', isStory: false }).handleSend('Hello'));
  expect(isSending()).toBe(true);
});

test('a reply that was not ready when the chat was closed comes by itself', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const held = ['Hi', 'Hello'].map((content, place) => ({
    sequence: place + 1,
    sender_type: place % 2 ? 'user' : 'character',
    content,
  }));
  jest.spyOn(authClient, 'post').mockImplementation(async () => ({ data: { code: 0, data: [...held] } }));
  const rows = getMsgCache('10').getState();
  rows.addOrUpdateMessages([buildPendingMessage('10', 'user', 'character', 'Hello')]);
  const shown = () => Object.values(getMsgCache('10').getState().messages).map(({ content }) => content);

  renderHook(() => useOpenChat('10', false));
  act(() => setCurrentCharacterId('10'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(shown()).not.toContain('Yes?');
  held.push({ sequence: 3, sender_type: 'character', content: 'Yes?' });
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(shown()).toEqual(expect.arrayContaining(['Hello', 'Yes?']));
});
