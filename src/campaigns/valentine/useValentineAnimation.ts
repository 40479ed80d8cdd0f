import { useEffect, useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { isGuideDue, markGuideSeen } from '#/account/useFirstTimeGuide';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { getValentinePhase } from './valentineDates';

/** Whether the opening is due: once in each phase. It counts as seen at once, and stays due all the same. */
export function useValentineAnimation(enabled: boolean) {
  const [phase] = useState(getValentinePhase);
  const [state, setState] = useState({ shouldShow: false, isChecking: true });
  const flag = phase && GuideRegistryKey[`EVENTS_VALENTINE_2026_PHASE${phase}_WATCHED`];
  const isDue = useGuideStatusStore(() => !!flag && isGuideDue(flag));

  useEffect(() => {
    if (!enabled) return;
    setState(({ shouldShow }) => ({ shouldShow: shouldShow || isDue, isChecking: false }));
    if (flag && isDue) markGuideSeen(flag);
  }, [enabled, flag, isDue]);

  return state;
}
