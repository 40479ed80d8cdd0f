import { useEffect, useState } from 'react';
import { logFailure } from '#/net/logFailure';
import { onReturn } from '#/platform/device/onReturn';
import { notificationPermission } from '#/platform/vendors/pushNotifications';

const read = () => notificationPermission.isGranted().catch(() => false);

/** Whether reminders can reach the user. It is read again when they come back from the system's settings. */
export function useNotificationPermission() {
  const [isGranted, setGranted] = useState(true);
  useEffect(() => {
    const check = () => read().then(setGranted);
    check();
    return onReturn(check);
  }, []);

  async function letUserGrant() {
    await notificationPermission
      .letUserGrant()
      .catch((error) => logFailure('Failed to open the settings:', error));
    setGranted(await read());
  }

  return { isGranted, letUserGrant };
}
