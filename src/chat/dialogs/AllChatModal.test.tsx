import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { TestFrame } from '#/ui/TestFrame';
import { AllChatModal } from './AllChatModal';

const mockHandlers = { handleBacktrack: jest.fn(async () => {}), handleStartFromMessage: jest.fn() };
const mockMutate = jest.fn(async () => []);

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({}),
}));
jest.mock('#/chatdata/state/useChatKey', () => ({ useChatKey: () => '7' }));
jest.mock('#/chat/core/useChatWindow', () => ({ useChatWindow: () => mockHandlers }));
jest.mock('#/chat/core/useChatHistory', () => ({ useChatHistoryMutate: () => ({ mutate: mockMutate }) }));

const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

beforeEach(() => {
  jest.clearAllMocks();
  useChatModalStore.setState(useChatModalStore.getInitialState());
  useChatStore.setState({ isSending: false });
  render(<AllChatModal />, { wrapper: TestFrame });
});

test('a confirmed backtrack goes to its message, also while a reply is coming; the history is read before', async () => {
  act(() => useChatModalStore.getState().openBacktrackModal('5'));
  expect(mockMutate).toHaveBeenCalledTimes(1);
  useChatStore.setState({ isSending: true });
  await press('Confirm');
  expect(mockHandlers.handleBacktrack).toHaveBeenCalledWith('5');
  expect(useChatModalStore.getState().backtrackModalOpen).toBe(false);
});

test('a new chat begins once, and its dialog stays until it is there', async () => {
  let finish = () => {};
  mockHandlers.handleStartFromMessage.mockReturnValue(new Promise<void>((resolve) => (finish = resolve)));
  act(() => useChatModalStore.getState().openSaveAndRestartModal('5'));
  await press('Start from here');
  await press('Start from here');
  await press('Cancel');
  expect(mockHandlers.handleStartFromMessage.mock.calls).toEqual([[false]]);
  expect(useChatModalStore.getState()).toMatchObject({
    saveAndRestartModalOpen: true,
    backtrackTargetMsgId: '5',
  });
  await act(async () => finish());
  expect(useChatModalStore.getState().saveAndRestartModalOpen).toBe(false);
});

test('what was asked about one chat is not asked in the next, which still hears of missing gems', () => {
  act(() => {
    useChatModalStore.getState().openBacktrackModal('5');
    useChatModalStore.getState().setGemNotEnoughModalOpen(true);
  });
  cleanup();
  expect(useChatModalStore.getState()).toMatchObject({
    backtrackModalOpen: false,
    backtrackTargetMsgId: null,
    gemNotEnoughModalOpen: true,
  });
});
