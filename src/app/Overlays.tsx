import { Suspense, useEffect } from 'react';
import LinkAccountModal from '#/account/login/LinkAccountModal';
import { useAuthStore } from '#/account/useAuthStore';
import { useUserStore } from '#/account/useUserStore';
import { HomeFilterDrawer } from '#/home/HomeFilterDrawer';
import { ToastHost } from '#/ui/ToastHost';
import { useLinger } from '#/ui/useLinger';
import { chatPage } from './ChatDetailStackNavigator';
import { lazyComponent } from './lazyComponent';
import { searchPage } from './SearchStackNavigator';

// Seen once in the life of an account.
const ProfileSetupScreen = lazyComponent(
  () => import('#/onboarding/ProfileSetupScreen'),
  'ProfileSetupScreen',
);
const FirstEnterScreen = lazyComponent(() => import('#/onboarding/FirstEnterScreen'), 'FirstEnterScreen');

/** They are seen leaving. */
const LEAVING_MS = 300;

/** What any page may need at any time, each drawn over the one before. */
export function Overlays() {
  const { authReady, showFirstEnter } = useAuthStore();
  const hasNoProfile = useUserStore(({ userId, basicRulesCompleted }) => !!userId && !basicRulesCompleted);
  const isSettingUp = useLinger(authReady && hasNoProfile, LEAVING_MS);
  const isGreeting = useLinger(showFirstEnter, LEAVING_MS);
  useEffect(() => {
    // Most people come for a chat, and many look for it. Without a connection they are fetched when opened.
    for (const page of [chatPage, searchPage]) page.loadAhead().catch(() => {});
  }, []);
  return (
    <>
      <LinkAccountModal />
      <Suspense>{isSettingUp && <ProfileSetupScreen />}</Suspense>
      <Suspense>{isGreeting && <FirstEnterScreen />}</Suspense>
      <HomeFilterDrawer />
      {/* Rating */}
      {/* Update, while useUpdate reports one */}
      {/* VideoPlayerPoolInitializer */}
      {/* GreetingVideoPortal */}
      <ToastHost />
    </>
  );
}
