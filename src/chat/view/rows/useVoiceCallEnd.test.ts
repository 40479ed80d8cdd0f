import { act, renderHook } from '@testing-library/react';
import { useStore } from 'zustand';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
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
