import type { NotificationTap } from './pushNotifications';

const tapOn = (identifier: string) => ({
  actionIdentifier: 'default',
  notification: { date: 1, request: { identifier, content: { data: { url: `wexly://${identifier}` } } } },
});

/** A start of the app by a tap, which the platform tells listeners of too; gives the addresses that it leads to. */
function start(identifier: string): string[] {
  jest.resetModules();
  const listeners: ((response: unknown) => void)[] = [];
  jest.doMock('expo-notifications', () => ({
    getLastNotificationResponse: () => tapOn(identifier),
    addNotificationResponseReceivedListener: (listener: (response: unknown) => void) => {
      listeners.push(listener);
      return { remove() {} };
    },
  }));
  const { pushNotifications } = jest.requireActual('./pushNotifications.ts');
  const found: (NotificationTap | null)[] = [pushNotifications.getLaunchTap()];
  pushNotifications.onTap((tap: NotificationTap) => found.push(tap));
  listeners[0]!(tapOn(identifier));
  return found.flatMap((tap) => tap?.url ?? []);
}

test('a tap counts in one run of the app only', () => {
  expect(start('a')).toEqual(['wexly://a', 'wexly://a']);
  expect(start('a')).toEqual([]);
  expect(start('b')).toEqual(['wexly://b', 'wexly://b']);
  expect(start('a')).toEqual([]);
});
