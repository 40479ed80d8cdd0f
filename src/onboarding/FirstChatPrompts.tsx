import { useState } from 'react';
import { useUserStore } from '#/stores/useUserStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { InvitationCodeModal } from './InvitationCodeModal';
import { ProfileSetupModal } from './ProfileSetupModal';
import { useStarterPicksFlowStore } from './useStarterPicksFlowStore';

/** What ends the first run, in whichever chat is open then: the user's name, then the invitation. */
export function FirstChatPrompts() {
  const isNaming = useUserStore((state) => state.onboardingStatus === 'profile_setup');
  const [isInvited, setIsInvited] = useState(false);
  // The starter picks open the chat before the service has heard that they are over.
  const isStarting = useStarterPicksFlowStore((state) => state.loading);
  useGuideTurn(isStarting, 'first run');
  return (
    <>
      <ProfileSetupModal
        open={isNaming}
        // The back button is taken, and does nothing: the characters need a name.
        onClose={() => {}}
        onCompleted={() => setIsInvited(true)}
      />
      <InvitationCodeModal open={isInvited} onClose={() => setIsInvited(false)} />
    </>
  );
}
