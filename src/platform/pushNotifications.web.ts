import type { PushNotifications } from './pushNotifications';

/** The service reaches phones only. */
export const pushNotifications: PushNotifications | undefined = undefined;
