import { act, fireEvent, render, screen } from '@testing-library/react';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { getProfileCardList, setProfileCard } from '#/net/catalogueApi';
import { useUserStore } from '#/stores/useUserStore';
import { OverlayHost } from '#/ui/overlays/Overlay';
import { TestFrame } from '#/ui/TestFrame';
import { useToastStore } from '#/ui/toasts/showToast';
import { ProfileSetupModal } from './ProfileSetupModal';

jest.mock('#/account/useUserAction', () => ({ useUserAction: () => ({ updateUserInfo: mockRefresh }) }));
jest.mock('#/net/catalogueApi');
jest.mock('#/character/roleCard/useRoleCard');
const list = jest.mocked(getProfileCardList);
const save = jest.mocked(setProfileCard);
const mockRefresh = jest.fn();
const onCompleted = jest.fn();

beforeEach(() => {
  jest.resetAllMocks();
  mockRefresh.mockResolvedValue(undefined);
  useUserStore.setState({ userId: '1', nickname: '  Robin ', gender: 'female' });
  useConfigPersistStore.setState({ gender: '' });
  render(
    <>
      <ProfileSetupModal open onClose={() => {}} onCompleted={onCompleted} />
      <OverlayHost name="ProfileSetupModal" />
    </>,
    { wrapper: TestFrame },
  );
});

const done = () => act(async () => fireEvent.click(screen.getByText('Done')));

const card = {
  profile_card_id: '7',
  nickname: 'Captain',
  gender: 'male' as const,
  age: 41,
  user_like: 'the sea',
  user_dislike: 'fog',
  describe: 'Has a parrot',
  label: 'friend',
  role_pic: 'parrot.png',
  dialog_style: ['short'],
};
const bare = { user_like: '', user_dislike: '', describe: '', label: '', role_pic: '', dialog_style: [] };

test('the default card keeps what it says besides the name and gender', async () => {
  list.mockResolvedValue({
    list: [
      { ...card, profile_card_id: '8' },
      { ...card, make_default: true },
    ],
  });
  useConfigPersistStore.setState({ gender: 'All' });
  await done();
  expect(save).toHaveBeenCalledWith({ ...card, nickname: 'Robin', gender: 'female' });
  expect(useConfigPersistStore.getState().gender).toBe('All');
  expect(onCompleted).toHaveBeenCalled();
});

test('without a default card a new one is made; a failure is told and changes nothing more', async () => {
  list.mockResolvedValue({});
  mockRefresh.mockRejectedValue(new Error('Please wait'));
  await done();
  expect(save).toHaveBeenCalledWith({ ...bare, nickname: 'Robin', gender: 'female', age: 18 });
  expect(useConfigPersistStore.getState().gender).toBe('Male');
  expect(useToastStore.getState().toast?.text2).toBe('Please wait');
  expect(onCompleted).not.toHaveBeenCalled();
});

test('a name of spaces is none', async () => {
  fireEvent.change(screen.getByPlaceholderText('Name'), { target: { value: '   ' } });
  await done();
  expect(list).not.toHaveBeenCalled();
});
