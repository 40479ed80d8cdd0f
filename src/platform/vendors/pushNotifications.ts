import * as Notifications from 'expo-notifications';
import { Linking } from 'react-native';
import { buildValues } from '#/platform/device/appInfo';
import { keyValueStore } from '#/platform/storage/keyValueStore';

/** A notification that somebody tapped. */
export interface NotificationTap {
  /** Tells one tap from another: the one that started the app may be reported twice. */
  id: string;
  /** Where it leads; empty when the notification names nothing. */
  url: string;
  scene: string;
}

export interface PushNotifications {
  /** A notification that arrives while the app is in front is shown as any other. */
  showInForeground(): void;
  /** Asks for the permission where needed; gives whether notifications may be shown. */
  prepare(): Promise<boolean>;
  /** What the push service knows this device by. */
  getToken(): Promise<string>;
  /** From then on nothing reaches this device, until a token is asked for again. Fails without a connection. */
  dropToken(): Promise<void>;
  clearBadge(): Promise<void>;
  /** The tap that started the app, if one did. */
  getLaunchTap(): NotificationTap | null;
  /** Gives the function that ends it. */
  onTap(listener: (tap: NotificationTap) => void): () => void;
}

function toTap({ notification, actionIdentifier }: Notifications.NotificationResponse): NotificationTap {
  const { identifier, content } = notification.request;
  const { url, notification_scene: scene } = content.data ?? {};
  return {
    id: `${identifier} ${notification.date} ${actionIdentifier}`,
    url: typeof url === 'string' ? url : '',
    scene: typeof scene === 'string' ? scene : '',
  };
}

const TAPS_KEY = 'notification-taps';
const KEPT_TAPS = 20;

/**
 * Taps of earlier runs, the newest first. When the app is opened again from the list of recent apps, Android
 * hands it the tap that once started it.
 */
const earlierTaps = keyValueStore.getString(TAPS_KEY)?.split('\n') ?? [];
let taps = earlierTaps;

/** The tap, unless an earlier run has had it. */
function toNewTap(response: Notifications.NotificationResponse): NotificationTap | null {
  const tap = toTap(response);
  if (earlierTaps.includes(tap.id)) return null;
  taps = [tap.id, ...taps.filter((id) => id !== tap.id)].slice(0, KEPT_TAPS);
  keyValueStore.set(TAPS_KEY, taps.join('\n'));
  return tap;
}

/** Missing where there are none. */
export const pushNotifications: PushNotifications | undefined = {
  showInForeground: () =>
    Notifications.setNotificationHandler({
      handleNotification: async () => ({
        shouldShowBanner: true,
        shouldShowList: true,
        shouldPlaySound: true,
        shouldSetBadge: true,
      }),
    }),

  async prepare() {
    // Android asks for the permission only once there is a channel.
    await Notifications.setNotificationChannelAsync('default', {
      name: 'default',
      importance: Notifications.AndroidImportance.MAX,
      vibrationPattern: [0, 250, 250, 250],
      lightColor: '#FF231F7C',
    });
    const known = await Notifications.getPermissionsAsync();
    return known.granted || (await Notifications.requestPermissionsAsync()).granted;
  },

  async getToken() {
    if (!buildValues.pushProjectId) throw new Error('Project ID not found');
    return (await Notifications.getExpoPushTokenAsync({ projectId: buildValues.pushProjectId })).data;
  },

  async dropToken() {
    // Or the next start would fetch a token by itself, in place of the dropped one.
    await Notifications.setAutoServerRegistrationEnabledAsync(false);
    await Notifications.unregisterForNotificationsAsync();
  },

  async clearBadge() {
    await Notifications.setBadgeCountAsync(0);
  },

  getLaunchTap() {
    const response = Notifications.getLastNotificationResponse();
    return response && toNewTap(response);
  },

  onTap(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
      const tap = toNewTap(response);
      if (tap) listener(tap);
    });
    return () => subscription.remove();
  },
};

export interface NotificationPermission {
  /** Asks nobody. */
  isGranted(): Promise<boolean>;
  /** Leads to where the user can allow notifications. */
  letUserGrant(): Promise<unknown>;
}

export const notificationPermission: NotificationPermission = {
  isGranted: async () => (await Notifications.getPermissionsAsync()).granted,
  letUserGrant: () => Linking.openSettings(),
};
