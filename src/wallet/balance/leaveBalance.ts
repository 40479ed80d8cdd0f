import type { StackNavigation } from '#/navigation/routeTypes';

/** Back, or to the profile when a link has opened the balance as the first page. */
export function leaveBalance(navigation: Pick<StackNavigation, 'canGoBack' | 'goBack' | 'navigate'>): void {
  if (navigation.canGoBack()) navigation.goBack();
  else navigation.navigate('MainTabs', { screen: 'Profile' });
}
