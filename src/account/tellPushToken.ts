import { APP_VERSION } from '#/net/buildChannel';
import { logFailure } from '#/net/logFailure';
import { savePushToken } from '#/net/userApi';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { getDeviceLocales, getTimeZone } from '#/platform/device/locales';
import { useAuthStore } from '#/stores/useAuthStore';

/** Tells the service how the signed-in user is reached on this device, if notifications are allowed. */
export function tellPushToken(): void {
  const { pushToken } = useAuthStore.getState();
  if (!pushToken) return;
  savePushToken({
    token: pushToken,
    platform: 'android',
    app_version: APP_VERSION,
    os_version: `${deviceInfo.osName} ${deviceInfo.osVersion}`,
    timezone: getTimeZone(),
    reg_country: getDeviceLocales()[0]?.regionCode ?? '',
  }).catch((error) => logFailure('Error saving the push token:', error));
}
