import { useState } from 'react';
import { useUserStore } from '#/stores/useUserStore';
import { InvitationCodeModal } from './InvitationCodeModal';
import { ProfileSetupModal } from './ProfileSetupModal';

/** What ends the first run, in whichever chat is open then: the user's name, then the invitation. */
export function FirstChatPrompts() {
  const isNaming = useUserStore((state) => state.onboardingStatus === 'profile_setup');
  const [isInviting, setIsInviting] = useState(false);
  return (
    <>
      <ProfileSetupModal
        open={isNaming}
        // The back button is taken, and does nothing: the characters need a name.
        onClose={() => {}}
        onCompleted={() => setIsInviting(true)}
      />
      <InvitationCodeModal open={isInviting} onClose={() => setIsInviting(false)} />
    </>
  );
}
