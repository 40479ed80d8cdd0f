import { useEffect } from 'react';
import { useStore } from 'zustand';
import { LinkAccountModalStore } from '#/account/LinkAccountModalStore';
import { useSessionStore } from '#/account/useSessionStore';
import { chatPage } from '#/app/navigators/ChatDetailStackNavigator';
import { searchPage } from '#/app/navigators/SearchStackNavigator';
import { GreetingVideoPortal } from '#/chat/greetingVideo/GreetingVideoPortal';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useLater } from '#/lib/useLater';
import { useLinger } from '#/lib/useLinger';
import { useModule } from '#/lib/useModule';
import { CropperHost } from '#/media/cropper/CropperHost';
import { fetchFont } from '#/platform/drawing/fonts';
import { useUpdate } from '#/settings/update/useUpdate';
import { useAuthStore } from '#/stores/useAuthStore';
import { useUserStore } from '#/stores/useUserStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useToastStore } from '#/ui/toasts/showToast';

const loadLinkAccount = () => import('#/login/LinkAccountModal');
const loadProfileSetup = () => import('#/onboarding/ProfileSetupScreen');
const loadFirstEnter = () => import('#/onboarding/FirstEnterScreen');
const loadFilter = () => import('#/home/HomeFilterDrawer');
const loadRating = () => import('#/settings/rating/Rating');
const loadUpdate = () => import('#/settings/update/Update');
const loadToasts = () => import('#/ui/toasts/ToastHost');

const LEAVING_MS = 300;
/** By then the first screen has all that it needs. */
const SETTLED_MS = 1500;

/** An overlay's code, while it is open or seen leaving. It is fetched sooner where it `isLikely` to be needed. */
function useOverlay<Module>(isOpen: boolean, load: () => Promise<Module>, isLikely = false) {
  const module = useModule(isOpen || isLikely, load);
  return useLinger(isOpen, LEAVING_MS) ? module : undefined;
}

/** What any page may need at any time, each drawn over the one before. */
export function Overlays() {
  const isSettled = useLater(SETTLED_MS);
  const { authReady, loginModalOpen, showFirstEnter } = useAuthStore();
  const hasNoProfile = useUserStore(({ userId, basicRulesCompleted }) => !!userId && !basicRulesCompleted);
  // Whoever signs in may be new here.
  const mayBeNew = (isSettled && loginModalOpen) || hasNoProfile;
  // A page that a link has opened asks nothing before they have arrived.
  useGuideTurn(hasNoProfile || showFirstEnter, 'first run');
  const isFiltering = useSessionStore((state) => state.homeFilterDrawerOpen);
  const hasToast = useToastStore((state) => !!state.toast);
  const mayAskForRating = useChatStore((state) => state.showRatingModalAfterLike);
  const { updateInfo, isStrongUpdate } = useUpdate();

  const linkAccount = useOverlay(useStore(LinkAccountModalStore).open, loadLinkAccount);
  const profileSetup = useOverlay(authReady && hasNoProfile, loadProfileSetup, mayBeNew);
  const firstEnter = useOverlay(showFirstEnter, loadFirstEnter, mayBeNew);
  const filter = useOverlay(isFiltering, loadFilter, isSettled);
  const rating = useModule(mayAskForRating, loadRating);
  const update = useModule(!!updateInfo, loadUpdate);
  // It stays, empty: a screen reader tells only of changes in a region that was there before.
  const toasts = useModule(hasToast || isSettled, loadToasts);

  useEffect(() => {
    if (!isSettled) return;
    // Most people come for a chat, and many look for it. Without a connection they are fetched when opened.
    for (const page of [chatPage, searchPage]) page.loadAhead().catch(() => {});
    fetchFont('RobotoItalic');
  }, [isSettled]);

  return (
    <>
      {linkAccount && <linkAccount.LinkAccountModal />}
      {profileSetup && <profileSetup.ProfileSetupScreen />}
      {firstEnter && <firstEnter.FirstEnterScreen />}
      {filter && <filter.HomeFilterDrawer />}
      {rating && <rating.Rating />}
      {update && updateInfo && <update.Update release={updateInfo} isStrong={isStrongUpdate} />}
      <GreetingVideoPortal />
      <CropperHost />
      {toasts && <toasts.ToastHost below />}
    </>
  );
}
