import { act, fireEvent, render, screen } from '@testing-library/react';
import { TestFrame } from '#/ui/TestFrame';
import { getTipaltiIframeUrl, tipaltiRegister } from '#/wallet/coins/payoutApi';
import { AccountCard } from './AccountCard';

jest.mock('#/wallet/coins/payoutApi');
const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ navigate: mockNavigate, isFocused: () => true }),
}));

test('an account that could not be read is asked for again, and registered if there is none', async () => {
  jest.mocked(getTipaltiIframeUrl).mockResolvedValue({ setup_url: 'https://form.test' });
  render(<AccountCard isLoading={false} reload={async () => ({ status_text: 'NotRegistered' })} />, {
    wrapper: TestFrame,
  });
  await act(async () => fireEvent.click(screen.getByText('Account is not active')));
  expect(tipaltiRegister).toHaveBeenCalled();
  expect(mockNavigate).toHaveBeenCalledWith('WebViewPage', { url: 'https://form.test' });
});
