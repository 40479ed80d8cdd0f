import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { AppChatBar } from '#/chat/input/AppChatBar';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';

const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

function Bar() {
  const [isOpen, setIsOpen] = useState(false);
  const drawer = { isAdditionalDrawerOpen: isOpen, setIsAdditionalDrawerOpen: setIsOpen };
  return <AppChatBar characterId="7" embedded onSend={() => {}} {...drawer} />;
}
const button = (name: string) => screen.queryByRole('button', { name });

test('the mini phone is new until it was opened once; the back button and typing close the drawer', () => {
  useUserStore.setState({ userId: '1700000000000000000' });
  render(<Bar />, { wrapper: TestFrame });
  for (const isFirst of [1, 0]) {
    expect(screen.queryAllByTestId('dot')).toHaveLength(isFirst);
    fireEvent.click(button('More tools')!);
    fireEvent.click(button('Inbox')!);
    expect(mockNavigate).toHaveBeenLastCalledWith('MiniPhoneChat', {
      characterId: '7',
      miniPhoneEnterIsFirstTime: isFirst,
    });
  }
  fireEvent.click(button('More tools')!);
  fireEvent.keyDown(window, { key: 'Escape' });
  fireEvent.keyUp(window, { key: 'Escape' });
  expect(button('Inbox')).toBeNull();
  fireEvent.click(button('More tools')!);
  expect(button('Inbox')).not.toBeNull();
  fireEvent.focus(screen.getByPlaceholderText('Text…'));
  expect(button('Inbox')).toBeNull();
});

test('several characters in one have no drawer', () => {
  getChatPreloadCache('7').setState({ characterType: 2 });
  render(<Bar />, { wrapper: TestFrame });
  expect(button('More tools')).toBeNull();
});
