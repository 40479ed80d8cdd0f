import type { NotificationPermission, PushNotifications } from './pushNotifications';

/** The service reaches phones only. */
export const pushNotifications: PushNotifications | undefined = undefined;

/** No message would come: a browser is never asked to let one through. */
export const notificationPermission: NotificationPermission = {
  isGranted: async () => true,
  letUserGrant: async () => {},
};
