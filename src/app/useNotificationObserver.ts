import type { NavigationContainerRef } from '@react-navigation/native';
import { useEffect } from 'react';
import { Linking } from 'react-native';
import { updatePushMessageViewed, updatePushNotificationViewed } from '#/chatdata/chatApi';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { logFailure } from '#/net/logFailure';
import { type NotificationTap, pushNotifications } from '#/platform/vendors/pushNotifications';
import { getTapTarget } from './tapTarget';

type Navigation = NavigationContainerRef<RootStackParamList>;

/** The tap that started the app is both kept by the platform and reported to listeners. */
const routed = new Set<string>();

function route(tap: NotificationTap, navigation: Navigation): void {
  if (routed.has(tap.id)) return;
  routed.add(tap.id);

  const current = navigation.getCurrentRoute();
  const openChat = current?.name === 'ChatDetailPage' ? current.params : undefined;
  const { chat, link, seen } = getTapTarget(tap, (openChat as { characterId?: string })?.characterId);

  if (chat) navigation.navigate('ChatDetail', chat);
  // A link of the app comes back to it, and opens its page like any other.
  if (link) Linking.openURL(link).catch((error) => logFailure('A notification leads nowhere:', error));

  if (seen === undefined) return;
  const report =
    typeof seen === 'string' ? updatePushNotificationViewed(seen) : updatePushMessageViewed(seen);
  report.catch((error) => logFailure('A notification could not be reported as seen:', error));
}

/** Opens what tapped notifications are about, the one that started the app included. */
export function useNotificationObserver(navigation: Navigation): void {
  useEffect(() => {
    if (!pushNotifications) return;
    const waiting: NotificationTap[] = [];
    const take = (tap: NotificationTap) => {
      if (navigation.isReady()) route(tap, navigation);
      else waiting.push(tap);
    };
    const stops = [
      navigation.addListener('ready', () => {
        for (const tap of waiting.splice(0)) route(tap, navigation);
      }),
      pushNotifications.onTap(take),
    ];
    const launchTap = pushNotifications.getLaunchTap();
    if (launchTap) take(launchTap);
    return () => {
      for (const stop of stops) stop();
    };
  }, [navigation]);
}
