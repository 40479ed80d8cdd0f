import { act, renderHook } from '@testing-library/react';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { saveChatMediaSetting } from '#/chatdata/chatMediaApi';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useSubscribeState } from '#/wallet/useSubscribeState';
import { useAutoMediaSwitch } from './useAutoMediaSwitch';

jest.mock('#/chatdata/chatMediaApi');
const send = jest.mocked(saveChatMediaSetting);

beforeEach(() => {
  send.mockReset();
  useConfigPersistStore.setState({ autoGenImage: false, autoGenVideo: false });
});

test('the cost is agreed to once, and images need 30 gems', async () => {
  const setGems = (gemAmount: number) =>
    useSubscribeState.setState(({ userWalletInfo }) => ({
      userWalletInfo: { ...userWalletInfo, gemAmount },
    }));
  useChatPersistStore.setState({ firstAutoImageModalOpen: true });
  setGems(29);
  const { result } = renderHook(() => useAutoMediaSwitch('image', jest.fn()));
  act(() => result.current.toggle());
  expect(result.current.question).toBe('on');
  await act(() => result.current.confirm());
  expect(useChatModalStore.getState().gemNotEnoughModalOpen).toBe(true);
  expect(send).not.toHaveBeenCalled();

  setGems(30);
  await act(async () => result.current.toggle());
  expect(send).toHaveBeenCalledWith({ auto_gen_image: true, auto_gen_video: false });
});
