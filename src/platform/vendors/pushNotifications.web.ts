import type { NotificationPermission, PushNotifications } from './pushNotifications';

/** The service reaches phones only. */
export const pushNotifications: PushNotifications | undefined = undefined;

export const notificationPermission: NotificationPermission = {
  isGranted: async () => window.Notification?.permission === 'granted',
  letUserGrant: async () => window.Notification?.requestPermission(),
};
