import { act, renderHook } from '@testing-library/react';
import { useStore } from 'zustand';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { authClient } from '#/net/authClient';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useVoiceCallEnd } from './useVoiceCallEnd';

test('the notice of a call goes for good when the history has the call and the reply to it', async () => {
  const said = { sender_type: 'character', content: 'Hi', content_type: 'text', timestamp: 1 };
  const call = { ...said, content: '', content_type: 'call_record' };
  const history = [
    { ...said, sequence: '2' },
    { ...call, sequence: '3' },
    { ...said, sequence: '4' },
  ];
  jest.spyOn(authClient, 'post').mockImplementation(async (url) => ({
    data: { code: 0, data: url.endsWith('/chat/history') ? history : { reply: said } },
  }));
  const rows = getMsgCache('7');
  const { addOrUpdateMessages, deleteMessages } = rows.getState();
  // The newest message is one that could not be sent, and an earlier call was answered.
  addOrUpdateMessages([
    ...history,
    { ...said, id: 'mine', sender_type: 'user', status: 'failed', sequence: '5' },
  ]);

  const { result } = renderHook(() => useVoiceCallEnd('7', useStore(rows)));
  const ended = { characterId: '7', isFirstCallToday: false, callId: 'a' };
  await act(async () => AppEventEmitter.emit('VOICE_CALL_END_RESULT', ended));
  expect(result.current).toMatchObject({ isReplyLoading: false, reply: 'Hi' });
  act(() => addOrUpdateMessages([{ ...call, sequence: '5' }]));
  expect(result.current).toBeDefined();
  act(() => addOrUpdateMessages([{ ...said, sequence: '6' }]));
  expect(result.current).toBeUndefined();
  act(() => deleteMessages(['5', '6']));
  expect(result.current).toBeUndefined();
});

test('only the chat of a call waits for what is written after it', async () => {
  const answers: (() => void)[] = [];
  jest
    .spyOn(authClient, 'post')
    .mockImplementation(() => new Promise((_, reject) => answers.push(() => reject(new Error('Lost')))));
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  renderHook(() => useVoiceCallEnd('8', useStore(getMsgCache('8'))));
  const isWaiting = () => useChatStore.getState().isVoiceCallReplyPending;
  const turnTo = (chatKey: string) => {
    act(() => useChatStore.setState({ currentCharacterId: chatKey }));
    return isWaiting();
  };
  act(() => useChatStore.setState({ currentCharacterId: '8' }));
  await act(async () =>
    AppEventEmitter.emit('VOICE_CALL_END_RESULT', { characterId: '8', isFirstCallToday: false, callId: 'b' }),
  );
  expect([isWaiting(), turnTo('9'), turnTo('8')]).toEqual([true, false, true]);
  await act(async () => answers[0]!());
  expect(isWaiting()).toBe(false);
});
