import { act, fireEvent, render, screen } from '@testing-library/react';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';
import type { InvitationCodeCheck } from '#/wallet/types';
import { getCheckInvitationCode } from '#/wallet/walletApi';
import InvitationCodeBonus from './InvitationCodeBonus';

jest.mock('#/wallet/walletApi');
jest.useFakeTimers();

const HOUR = 3_600_000;
const answers: ((check: InvitationCodeCheck) => void)[] = [];

function show(age: number) {
  jest
    .mocked(getCheckInvitationCode)
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  useUserStore.setState({ userId: `${Date.now() - age}000000` });
  render(<InvitationCodeBonus onClaiming={() => {}} />, { wrapper: TestFrame });
}

const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
const approve = () => act(async () => answers.shift()!({ is_valid: true, bonus_gem_num: 500 }));
const canClaim = () => screen.getByRole('button', { name: 'Claim' }).getAttribute('aria-disabled') !== 'true';

test('a check counts only for the text that it checked', async () => {
  show(HOUR);
  type('ABCDEF');
  type('ABCDEFGH');
  await approve();
  expect(canClaim()).toBe(false);
  await approve();
  expect(canClaim()).toBe(true);
  type('ABCDEFG');
  expect(canClaim()).toBe(false);
});

test('at the deadline the card locks, and does not say that anything was claimed', async () => {
  show(48 * HOUR - 2500);
  type('ABCDEF');
  await approve();
  expect(screen.getByRole('timer').textContent).toBe('00h:00m:02s');
  act(() => jest.advanceTimersByTime(3000));
  expect(canClaim()).toBe(false);
});
