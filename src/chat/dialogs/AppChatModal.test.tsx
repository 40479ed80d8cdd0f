import { act, fireEvent, render, screen } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { MODAL_IDS, selectActiveModalId, useChatModalStore } from '#/stores/useChatModalStore';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';
import { AppChatModal } from './AppChatModal';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));
jest.mock('#/chatdata/state/useChatKey', () => ({ useChatKey: () => '7' }));
jest.mock('#/chat/core/loadChatProfile', () => ({ loadChatProfile: jest.fn(async () => {}) }));

test('whoever has not turned limitless content on is asked, once the chat is known to be such', () => {
  jest.useFakeTimers();
  render(<AppChatModal />, { wrapper: TestFrame });
  act(() => jest.runAllTimers());
  act(() => {
    // Also who has followed a link before their first run was over.
    useUserStore.setState({ userId: '1' });
    getChatPreloadCache('7').getState().setChatPreloadData({ nickname: 'Lucien', nsfw: true, isStory: true });
  });
  act(() => jest.runAllTimers());
  fireEvent.click(screen.getByRole('button', { name: 'Enable' }));
  expect(useConfigPersistStore.getState().nsfw).toBe(true);
  expect(loadChatProfile).toHaveBeenCalledWith('7', true);
  // It is the turn of the only guide that a story has.
  expect(selectActiveModalId(useChatModalStore.getState())).toBe(MODAL_IDS.STEP_3);
});
