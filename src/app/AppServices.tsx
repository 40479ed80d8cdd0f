import type { NavigationContainerRef } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useUserAction } from '#/account/useUserAction';
import { initializeABTests, initializeQt } from '#/analytics/QtTracking';
import { useQt } from '#/analytics/useQt';
import { useQtAuth } from '#/analytics/useQtAuth';
import { logFailure } from '#/net/logFailure';
import { saveKeptPages } from '#/relationship/days/diaries';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useUserWallet } from '#/wallet/useUserWallet';
import { useWidget } from '#/widget/useWidget';
import { FirstEnter } from './FirstEnter';
import './keptForUser';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { trackUsage, usage } from './usage';
import { useNotifications } from './useNotifications';

interface Props {
  navigation: NavigationContainerRef<RootStackParamList>;
}

/** What the app does by itself from its start. Nothing of it is seen, so the first screen doesn't wait for it. */
export function AppServices({ navigation }: Props) {
  // The gem checks trust the balance that is known.
  useUserWallet();
  const { restoreSession } = useUserAction();
  const { isInitialized } = useQt();
  const { authReady, trackingPermissionResolved } = useAuthStore();
  const userId = useUserStore((state) => state.userId);
  const readyUser = authReady ? userId : null;
  const { updateWidgets } = useWidget(readyUser);

  useNotifications(navigation, authReady, trackingPermissionResolved);

  useEffect(() => {
    initializeABTests();
    initializeQt();
    restoreSession().catch((error) => logFailure('Failed to restore session on startup:', error));
    return trackUsage();
  }, [restoreSession]);

  useQtAuth(isInitialized && authReady);

  // Open pages still hold what their user typed and saw: whoever comes after somebody else begins at Home.
  const lastUser = useRef<string>(null);
  useEffect(() => {
    if (!readyUser) return;
    if (lastUser.current && lastUser.current !== readyUser) {
      navigation.resetRoot({ routes: [{ name: 'MainTabs' }] });
    }
    lastUser.current = readyUser;
  }, [readyUser, navigation]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each user who becomes ready
  useEffect(() => {
    if (!readyUser) return;
    updateWidgets();
    usage.restart();
    saveKeptPages();
  }, [readyUser, isInitialized]);

  return <FirstEnter />;
}
