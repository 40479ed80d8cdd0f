import { AppState, Linking } from 'react-native';
import { sendEvent } from '#/analytics/sendEvent';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { pushNotifications } from '#/platform/vendors/pushNotifications';
import { useUserStore } from '#/stores/useUserStore';
import { createUsageReports } from './createUsageReports';

export const usage = createUsageReports({
  getUserId: () => useUserStore.getState().userId,
  send: sendEvent,
  rememberWidget: () => keyValueStore.set('widget_open_new', 'true'),
});

/** Follows the use of the app until the function that it gives is called. */
export function trackUsage(): () => void {
  usage.startTimer();
  usage.started(pushNotifications?.getLaunchTap()?.url, Linking.getInitialURL());
  const links = Linking.addEventListener('url', ({ url }) => usage.openedByLink(url));
  const states = AppState.addEventListener('change', usage.changeAppState);
  const stopTaps = pushNotifications?.onTap(({ url }) => usage.openedByPush(url));
  return () => {
    usage.stopTimer();
    links.remove();
    states.remove();
    stopTaps?.();
  };
}
