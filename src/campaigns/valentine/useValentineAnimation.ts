import { useEffect, useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { getValentinePhase } from './valentineDates';

/** Whether the opening is due: once in each phase. It counts as seen at once, and stays due all the same. */
export function useValentineAnimation(enabled: boolean) {
  const [phase] = useState(getValentinePhase);
  const [state, setState] = useState({ shouldShow: false, isChecking: true });
  const flag = phase && GuideRegistryKey[`EVENTS_VALENTINE_2026_PHASE${phase}_WATCHED`];
  const told = useGuideStatusStore((guides) => flag && guides.getValue(flag));

  useEffect(() => {
    if (!enabled) return;
    const key = `valentine_2026_phase${phase}_watched`;
    // What the service knows holds over the device.
    const isWatched = typeof told === 'boolean' ? told : keyValueStore.getString(key) === 'true';
    const isDue = !!flag && !isWatched;
    setState(({ shouldShow }) => ({ shouldShow: shouldShow || isDue, isChecking: false }));
    if (!isDue) return;
    keyValueStore.set(key, 'true');
    void useGuideStatusStore.getState().setAndSync(flag, true);
  }, [enabled, phase, flag, told]);

  return state;
}
