import type { NavigationContainerRef } from '@react-navigation/native';
import { useEffect } from 'react';
import { AppState } from 'react-native';
import { tellPushToken } from '#/account/tellPushToken';
import { i18n } from '#/i18n/i18n';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { updatePushTokenStatus } from '#/net/userApi';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { onReturn } from '#/platform/device/onReturn';
import { showAlert } from '#/platform/showAlert';
import { pushNotifications } from '#/platform/vendors/pushNotifications';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useNotificationObserver } from './useNotificationObserver';

/** A token that is fetched before this has ended would go with the old one. */
let dropping: Promise<void> | undefined;

/** This device's push token; nothing when notifications are not allowed or the push service fails. */
export async function registerForPushNotificationsAsync(): Promise<string | undefined> {
  if (!pushNotifications) return undefined;
  try {
    if (!deviceInfo.isPhysical) {
      showAlert(i18n.t('Must use physical device for Push Notifications'));
      return undefined;
    }
    await dropping;
    return (await pushNotifications.prepare()) ? await pushNotifications.getToken() : undefined;
  } catch (error) {
    logFailure('Push notifications are off:', error);
    return undefined;
  }
}

function dropToken(): void {
  dropping = pushNotifications
    ?.dropToken()
    .catch((error) => logFailure('The push token stays for now:', error));
}

function clearBadge(): void {
  pushNotifications?.clearBadge().catch((error) => logFailure('The badge stays:', error));
}

/** Keeps this device reachable by push notifications, and acts on them. */
export function useNotifications(
  navigation: NavigationContainerRef<RootStackParamList>,
  authReady: boolean,
  trackingPermissionResolved: boolean,
): void {
  const pushToken = useAuthStore((state) => state.pushToken);
  const isStray = useAuthStore((state) => state.isPushTokenStray);
  const userId = useUserStore((state) => state.userId);
  useNotificationObserver(navigation);

  // Whoever signs in next has the token fetched again, and the service learns whose it is.
  useEffect(() => {
    if (!isStray) return;
    if (userId) return useAuthStore.getState().setIsPushTokenStray(false);
    dropToken();
    return onReturn(dropToken);
  }, [isStray, userId]);

  useEffect(() => {
    if (!trackingPermissionResolved || isStray) return;
    let wanted = true;
    registerForPushNotificationsAsync().then((token) => {
      if (wanted && token) useAuthStore.getState().setPushToken(token);
    });
    return () => {
      wanted = false;
    };
  }, [trackingPermissionResolved, isStray]);

  useEffect(() => {
    if (!pushNotifications || !authReady || !userId) return;
    const { pushEnabled, setPushEnabled } = useAuthStore.getState();
    const reachable = pushToken !== '';
    if (pushEnabled !== reachable) {
      setPushEnabled(reachable);
      updatePushTokenStatus(reachable).catch(() => {});
    }
    tellPushToken();
  }, [authReady, pushToken, userId]);

  useEffect(() => {
    clearBadge();
    const subscription = AppState.addEventListener('change', clearBadge);
    return () => subscription.remove();
  }, []);
}
