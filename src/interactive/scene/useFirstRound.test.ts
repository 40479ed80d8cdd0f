import { renderHook } from '@testing-library/react';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { Scene } from './Scene';
import { useFirstRound } from './useFirstRound';

jest.mock('#/chatdata/chatMediaApi', () => ({ getLastChatMedia: async () => undefined }));
jest.mock('#/chat/core/useChatHistory', () => ({
  useChatHistory: () => ({ data: [], isLoadingMore: false }),
}));
jest.mock('#/chat/core/useUntilLoaded');

test.each([
  ['waits for the answer to what was just said', 5, false],
  ['does not wait for an answer that never came', 3600, true],
])('a scene %s', (_, age, hasBegun) => {
  const said = { type: 'message', content_type: 'text', timestamp: Date.now() / 1000 - age };
  const rows = getMsgCache('7');
  rows.setState(rows.getInitialState(), true);
  rows.getState().addOrUpdateMessages([
    { ...said, sequence: '1', sender_type: 'character', content: 'Dusk.' },
    { ...said, sequence: '2', sender_type: 'user', content: 'Hello?' },
  ]);
  const scene = new Scene('7', { onMove() {}, onRoundSent() {}, onGems() {} });
  renderHook(() => useFirstRound(scene, '7', true));
  expect(scene.state.getState().isRecapOpen).toBe(hasBegun);
});
