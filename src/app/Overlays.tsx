import LinkAccountModal from '#/account/login/LinkAccountModal';
import { ToastHost } from '#/ui/ToastHost';

/** What any page may need at any time, each drawn over the one before. */
export function Overlays() {
  return (
    <>
      <LinkAccountModal />
      {/* ProfileSetupScreen, while authReady, a user id and no basicRulesCompleted */}
      {/* FirstEnterScreen */}
      {/* HomeFilterDrawer */}
      {/* Rating */}
      {/* Update, while useUpdate reports one */}
      {/* VideoPlayerPoolInitializer */}
      {/* GreetingVideoPortal */}
      <ToastHost />
    </>
  );
}
