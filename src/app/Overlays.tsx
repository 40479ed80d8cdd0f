import { useEffect } from 'react';
import { useSessionStore } from '#/account/useSessionStore';
import { HomeFilterDrawer } from '#/home/HomeFilterDrawer';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import LinkAccountModal from '#/login/LinkAccountModal';
import { CropperHost } from '#/media/cropper/CropperHost';
import { fetchFont } from '#/platform/fonts';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { ToastHost } from '#/ui/toasts/ToastHost';
import { chatPage } from './ChatDetailStackNavigator';
import { searchPage } from './SearchStackNavigator';

// Seen once in the life of an account, and one right after the other.
const loadProfileSetup = () => import('#/onboarding/ProfileSetupScreen');
const loadFirstEnter = () => import('#/onboarding/FirstEnterScreen');

/** They are seen leaving. */
const LEAVING_MS = 300;

/** What any page may need at any time, each drawn over the one before. */
export function Overlays() {
  const { authReady, loginModalOpen, showFirstEnter } = useAuthStore();
  const hasNoProfile = useUserStore(({ userId, basicRulesCompleted }) => !!userId && !basicRulesCompleted);
  const isSettingUp = useLinger(authReady && hasNoProfile, LEAVING_MS);
  const isGreeting = useLinger(showFirstEnter, LEAVING_MS);
  // A drawer puts the keyboard away when it is mounted, also a closed one; by now somebody may be typing.
  const isFiltering = useLinger(
    useSessionStore((state) => state.homeFilterDrawerOpen),
    LEAVING_MS,
  );
  // Whoever signs in may be new here.
  const mayBeNew = loginModalOpen || hasNoProfile || showFirstEnter;
  const profileSetup = useModule(mayBeNew, loadProfileSetup);
  const firstEnter = useModule(mayBeNew, loadFirstEnter);
  useEffect(() => {
    // Most people come for a chat, and many look for it. Without a connection they are fetched when opened.
    for (const page of [chatPage, searchPage]) page.loadAhead().catch(() => {});
    fetchFont('RobotoItalic');
  }, []);
  return (
    <>
      <LinkAccountModal />
      {isSettingUp && profileSetup && <profileSetup.ProfileSetupScreen />}
      {isGreeting && firstEnter && <firstEnter.FirstEnterScreen />}
      {isFiltering && <HomeFilterDrawer />}
      {/* Rating */}
      {/* Update, while useUpdate reports one */}
      {/* VideoPlayerPoolInitializer */}
      {/* GreetingVideoPortal */}
      <CropperHost />
      <ToastHost below />
    </>
  );
}
