import { act, renderHook } from '@testing-library/react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { authClient } from '#/net/authClient';
import { conversationOf } from './Conversation';
import { reloadHistory } from './chatHistoryPages';
import { useOpenChat } from './useOpenChat';

jest.mock('#/net/readEventStream', () => ({
  getStreamHeaders: async () => ({}),
  readEventStream: () => new Promise(() => {}),
}));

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

/** Asks for a reply, leaves the chat while it is being written, and comes back. */
async function comeBack(chatKey: string, { isMessage = true, away = 500 } = {}) {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  useChatPersistStore.setState({ streamReplyEnabled: true });
  const held: object[] = [];
  const say = (sender_type: string, content: string) =>
    held.push({ sequence: held.length + 1, sender_type, content, timestamp: Date.now() / 1000 });
  jest.spyOn(authClient, 'post').mockImplementation(async () => ({ data: { code: 0, data: [...held] } }));
  say('character', 'Hi');
  const chat = { chatKey, isStory: false };
  await reloadHistory(chat);
  act(() => setCurrentCharacterId(chatKey));

  const { unmount } = renderHook(() => useOpenChat(chatKey, false));
  const { handleSend, handleSendAnotherMsg } = conversationOf(chat);
  await act(async () => void (isMessage ? handleSend('Hello') : handleSendAnotherMsg()));
  if (isMessage) say('user', 'Hello');
  unmount();
  await jest.advanceTimersByTimeAsync(away);
  const { result } = renderHook(() => useOpenChat(chatKey, false));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  return {
    say,
    isAnnounced: () => result.current,
    newest: () => getMsgCache(chatKey).getState().messages[held.length]?.content,
  };
}

test.each([
  ['the answer to a message', true],
  ['one more reply', false],
])(
  '%s that was not ready when the chat was closed is announced, and comes by itself',
  async (_, isMessage) => {
    const { say, isAnnounced, newest } = await comeBack(`${isMessage}`, { isMessage });
    expect(isAnnounced()).toBe(true);
    await act(() => jest.advanceTimersByTimeAsync(6000));
    say('character', 'Yes?');
    await act(() => jest.advanceTimersByTimeAsync(3000));
    expect(newest()).toBe('Yes?');
    expect(isAnnounced()).toBe(false);
  },
);

test.each([
  ['that does not come is announced for a minute', 500, true],
  ['to what was said long ago is not announced', 3_600_000, false],
])('an answer %s', async (_, away, isFirst) => {
  const { isAnnounced } = await comeBack(`${away}`, { away });
  expect(isAnnounced()).toBe(isFirst);
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(isAnnounced()).toBe(false);
  // Another chat lies over it for a while.
  act(() => setCurrentCharacterId('other'));
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  act(() => setCurrentCharacterId(`${away}`));
  expect(isAnnounced()).toBe(false);
});
