import { render, screen } from '@testing-library/react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { chatDraftLru, setChatDraft } from '#/chatdata/state/chatDrafts';
import { useTokenStore } from '#/stores/useTokenStore';
import { useUserStore } from '#/stores/useUserStore';
import { StartBoundary } from './StartBoundary';

function Start() {
  if (useUserStore((state) => state.nickname) === 'odd') throw new Error('Odd');
  return 'Started';
}

test('a start that fails goes on without what it has read, but with the session and what was typed', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  useTokenStore.setState({ token: 'session' });
  useUserStore.getState().setUser({ user_id: '7', nickname: 'odd' });
  useChatPersistStore.setState({ chatFontSize: 'Large' });
  setChatDraft('1', 'Are you');

  render(<Start />, { wrapper: StartBoundary });
  screen.getByText('Started');
  expect(useChatPersistStore.getState().chatFontSize).toBe('Small');
  expect(useTokenStore.getState().token).toBe('session');

  useUserStore.getState().setUser({ user_id: '7' });
  expect(chatDraftLru.getItem('1')).toMatchObject({ text: 'Are you' });
});
