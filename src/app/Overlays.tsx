import { useEffect } from 'react';
import LinkAccountModal from '#/account/login/LinkAccountModal';
import { ToastHost } from '#/ui/ToastHost';
import { chatPage } from './ChatDetailStackNavigator';

/** What any page may need at any time, each drawn over the one before. */
export function Overlays() {
  useEffect(() => {
    // Most people come for a chat. Without a connection it is fetched when it is opened.
    chatPage.loadAhead().catch(() => {});
  }, []);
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
