import { useState } from 'react';
import { useUserStore } from '#/stores/useUserStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { InvitationCodeModal } from './InvitationCodeModal';
import { ProfileSetupModal } from './ProfileSetupModal';

/** What ends the first run, in whichever chat is open then: the user's name, then the invitation. */
export function FirstChatPrompts() {
  const isNaming = useUserStore((state) => state.onboardingStatus === 'profile_setup');
  const [step, setStep] = useState<'name' | 'invitation'>();
  if (isNaming && step !== 'name') setStep('name');
  // Held from the one to the other, or a guide would flash up between them.
  useGuideTurn(!!step, { goesFirst: true });
  return (
    <>
      <ProfileSetupModal
        open={isNaming}
        // The back button is taken, and does nothing: the characters need a name.
        onClose={() => {}}
        onCompleted={() => setStep('invitation')}
      />
      <InvitationCodeModal open={step === 'invitation'} onClose={() => setStep(undefined)} />
    </>
  );
}
