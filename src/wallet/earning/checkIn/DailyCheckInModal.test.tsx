import { act, fireEvent, render, screen } from '@testing-library/react';
import { mutate } from 'swr';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';
import { checkIn, getNewUserCheckInInfo, newUserCheckInInfoUrl } from '#/wallet/walletApi';
import DailyCheckInModal from './DailyCheckInModal';

jest.mock('#/wallet/useUserWallet');
jest.mock('#/wallet/walletApi', () => ({
  ...jest.requireActual('#/wallet/walletApi'),
  checkIn: jest.fn(),
  getNewUserCheckInInfo: jest.fn(),
}));

const offer = () => screen.queryByRole('button', { name: 'Daily Check-in' });

test('a check-in stands while the service has not counted it, and the next day brings another', async () => {
  const answer = (date_list: string[]) =>
    jest
      .mocked(getNewUserCheckInInfo)
      .mockResolvedValue({ is_new_user_check_in: true, has_checkin_today: false, date_list });
  answer(['day 1']);
  useUserStore.setState({ userId: '1' });
  render(<DailyCheckInModal visible onClose={() => {}} />, { wrapper: TestFrame });
  await act(async () => {});
  await act(async () => fireEvent.click(offer()!));
  expect(checkIn).toHaveBeenCalled();
  expect(offer()).toBeNull();
  expect(screen.getAllByRole('img', { name: 'Checked In' })).toHaveLength(2);
  answer(['day 1', 'day 2']);
  await act(async () => void mutate([newUserCheckInInfoUrl, '1']));
  expect(offer()).not.toBeNull();
});
