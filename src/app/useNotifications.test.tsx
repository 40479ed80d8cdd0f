import type { NavigationContainerRef } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react';
import { updatePushMessageViewed } from '#/chatdata/chatApi';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { savePushToken, updatePushTokenStatus } from '#/net/userApi';
import { type NotificationTap, pushNotifications } from '#/platform/vendors/pushNotifications';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useNotifications } from './useNotifications';

const tap: NotificationTap = { id: '1', scene: '', url: 'wexly://chat/detail?characterId=C&messageId=M' };
const mockListeners: ((tap: NotificationTap) => void)[] = [];

jest.mock('#/platform/vendors/pushNotifications', () => ({
  pushNotifications: {
    prepare: async () => true,
    getToken: async () => 'token',
    dropToken: jest.fn(async () => {}),
    clearBadge: async () => {},
    getLaunchTap: () => tap,
    onTap: (listener: (tap: NotificationTap) => void) => {
      mockListeners.push(listener);
      return () => {};
    },
  },
}));
jest.mock('#/platform/device/deviceInfo', () => ({ deviceInfo: { isPhysical: true } }));
jest.mock('#/chatdata/chatApi', () => ({ updatePushMessageViewed: jest.fn(async () => {}) }));
jest.mock('#/net/userApi', () => ({
  savePushToken: jest.fn(async () => {}),
  updatePushTokenStatus: jest.fn(async () => {}),
}));

/** A navigator that becomes ready when it is told to. */
function fakeNavigation() {
  const ready: (() => void)[] = [];
  const navigate = jest.fn();
  let isReady = false;
  const ref = {
    isReady: () => isReady,
    getCurrentRoute: () => ({ name: 'HomeScreen' }),
    addListener: (_name: string, listener: () => void) => {
      ready.push(listener);
      return () => {};
    },
    navigate,
  } as unknown as NavigationContainerRef<RootStackParamList>;
  const becomeReady = () => {
    isReady = true;
    for (const listener of ready) listener();
  };
  return { ref, navigate, becomeReady };
}

test('the tap that started the app opens its chat once, as soon as the navigator is ready', () => {
  const { ref, navigate, becomeReady } = fakeNavigation();
  renderHook(() => useNotifications(ref, false, false));
  mockListeners[0]!(tap);
  expect(navigate).not.toHaveBeenCalled();

  becomeReady();
  mockListeners[0]!(tap);
  expect(navigate).toHaveBeenCalledTimes(1);
  expect(navigate).toHaveBeenCalledWith('ChatDetail', expect.objectContaining({ screen: 'ChatDetailPage' }));
  expect(updatePushMessageViewed).toHaveBeenCalledTimes(1);
});

test('the service learns the push token once a user is ready, and whether there is one', async () => {
  const { ref } = fakeNavigation();
  useUserStore.getState().setUserId('1');
  const { rerender } = renderHook(({ resolved }) => useNotifications(ref, true, resolved), {
    initialProps: { resolved: false },
  });
  expect(updatePushTokenStatus).toHaveBeenLastCalledWith(false);
  expect(savePushToken).not.toHaveBeenCalled();

  await act(async () => rerender({ resolved: true }));
  expect(useAuthStore.getState()).toMatchObject({ pushToken: 'token', pushEnabled: true });
  expect(updatePushTokenStatus).toHaveBeenLastCalledWith(true);
  expect(savePushToken).toHaveBeenCalledWith(
    expect.objectContaining({ token: 'token', platform: 'android' }),
  );
});

test('a token that still brings a former user’s notifications is dropped before the next user gets one', async () => {
  let drop = () => {};
  jest.mocked(pushNotifications!.dropToken).mockReturnValue(new Promise((resolve) => (drop = resolve)));
  useUserStore.getState().setUserId(null);
  useAuthStore.setState({ pushToken: '', isPushTokenStray: true });
  await act(async () => renderHook(() => useNotifications(fakeNavigation().ref, true, true)));
  expect(pushNotifications!.dropToken).toHaveBeenCalledTimes(1);
  expect(useAuthStore.getState().pushToken).toBe('');

  await act(async () => useUserStore.getState().setUserId('2'));
  expect(useAuthStore.getState().pushToken).toBe('');
  await act(async () => drop());
  expect(useAuthStore.getState()).toMatchObject({ pushToken: 'token', isPushTokenStray: false });
});
