import { act, renderHook } from '@testing-library/react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { authClient } from '#/net/authClient';
import { conversationOf } from './Conversation';
import { useOpenChat } from './useOpenChat';

const { setCurrentCharacterId } = useChatStore.getState();
const isSending = () => useChatStore.getState().isSending;

test('a chat that waits for its reply holds up no other one that is opened over it', async () => {
  useChatPersistStore.setState({ streamReplyEnabled: false });
  jest.spyOn(authClient, 'post').mockReturnValue(new Promise(() => {}));
  renderHook(() => useOpenChat('7', false));
  act(() => setCurrentCharacterId('7'));
  void conversationOf({ chatKey: '7', isStory: false }).handleSend('Hello');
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
  void conversationOf({ chatKey: '9', isStory: false }).handleSend('Hello');
  expect(isSending()).toBe(true);
});
