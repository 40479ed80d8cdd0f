import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { updateUserRegisterProfile } from '#/net/userApi';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { TestFrame } from '#/ui/TestFrame';
import { useToastStore } from '#/ui/toasts/showToast';
import { getCheckInvitationCode, getNewUserInvitationGem } from '#/wallet/walletApi';
import { ProfileSetupScreen } from './ProfileSetupScreen';

jest.mock('#/account/useUserAction', () => ({ useUserAction: () => ({ updateUserInfo: mockRefresh }) }));
jest.mock('#/net/userApi');
jest.mock('#/wallet/walletApi');
const save = jest.mocked(updateUserRegisterProfile);
const mockRefresh = jest.fn();
const check = jest.mocked(getCheckInvitationCode);
const claim = jest.mocked(getNewUserInvitationGem);

beforeEach(() => {
  jest.resetAllMocks();
  claim.mockResolvedValue({});
  jest.spyOn(console, 'error').mockImplementation();
  mockRefresh.mockResolvedValue(undefined);
  useUserStore.setState({ userId: '1', nickname: 'Robin', gender: null, basicRulesCompleted: null });
  useAuthStore.setState({ showFirstEnter: false });
  useConfigPersistStore.setState({ gender: '' });
  useToastStore.setState({ toast: null });
  render(<ProfileSetupScreen />, { wrapper: TestFrame });
});

const choose = (name: string) => fireEvent.click(screen.getByText(name));
const typeCode = (value: string) =>
  fireEvent.change(screen.getByPlaceholderText('6 or 8 digits code'), { target: { value } });
const confirm = () => act(async () => fireEvent.click(screen.getByText('Confirm')));
const toast = () => useToastStore.getState().toast?.text2;

test('without a gender nothing is sent, whatever the code', async () => {
  typeCode('12');
  await confirm();
  expect(toast()).toBe('Please complete all required fields');
  expect(save).not.toHaveBeenCalled();
  expect(check).not.toHaveBeenCalled();
});

test('a refresh that fails after it has stored the profile is a success', async () => {
  mockRefresh.mockImplementation(async () => {
    useUserStore.setState({ basicRulesCompleted: true });
    throw new Error('Binding failed');
  });
  choose('Male');
  choose('25-34');
  await confirm();
  expect(save).toHaveBeenCalledWith({
    gender: 'male',
    nickname: 'Robin',
    basic_rules_completed: true,
    age: 2,
  });
  expect(useConfigPersistStore.getState().gender).toBe('Female');
  expect(useAuthStore.getState().showFirstEnter).toBe(true);
  expect(toast()).toBeUndefined();
});

test('a name from another account is offered as far as it will be taken', async () => {
  cleanup();
  useUserStore.setState({ nickname: 'Robin '.repeat(10) });
  render(<ProfileSetupScreen />, { wrapper: TestFrame });
  choose('Male');
  await confirm();
  expect(save.mock.calls[0]![0].nickname).toHaveLength(50);
});

test('a refused profile stays as it was typed, and the code is claimed all the same', async () => {
  save.mockRejectedValue(new Error('Invalid nickname'));
  check.mockResolvedValue({ is_valid: true, bonus_gem_num: 500 });
  choose('Non-binary');
  typeCode('ABCD1234');
  await confirm();
  expect(toast()).toBe('Failed to update profile');
  expect(useAuthStore.getState().showFirstEnter).toBe(false);
  expect(screen.getByRole('radio', { name: 'Non-binary' }).getAttribute('aria-checked')).toBe('true');
  expect(claim).toHaveBeenCalledWith('ABCD1234');

  await confirm();
  expect(claim).toHaveBeenCalledTimes(1);
});

test.each([
  ['a wrong length', 'ABCDE', undefined],
  ['an unknown code', 'ABCDEF', { is_valid: false, bonus_gem_num: 0 }],
  ['a failed check', 'ABCDEF', new Error('Network Error')],
])('%s is told', async (_, code, answer) => {
  if (answer instanceof Error) check.mockRejectedValue(answer);
  else if (answer) check.mockResolvedValue(answer);
  choose('Female');
  typeCode(code);
  await confirm();
  expect(toast()).toBe('Invalid invitation code');
  expect(check).toHaveBeenCalledTimes(answer ? 1 : 0);
  expect(claim).not.toHaveBeenCalled();
  expect(useAuthStore.getState().showFirstEnter).toBe(true);
});
