import { useState } from 'react';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { useNewUserCheckInInfo } from './useCheckIn';

/** Opens the check-in by itself while a new user's day is not done. Once closed, it stays so. */
export function useCheckInPrompt() {
  const info = useNewUserCheckInInfo();
  const isFocused = useScreenFocus();
  const [stage, setStage] = useState<'waiting' | 'open' | 'closed'>('waiting');
  if (stage === 'waiting' && isFocused && info?.is_new_user_check_in && !info.has_checkin_today)
    setStage('open');
  return { visible: useGuideTurn(stage === 'open'), onClose: () => setStage('closed') };
}
