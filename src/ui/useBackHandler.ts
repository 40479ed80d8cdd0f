import { useEffect, useEffectEvent } from 'react';
import { addBackHandler } from '#/platform/touch/backHandler';
import { dropSecondTap } from '#/platform/touch/secondTap';

/**
 * While `active`, `handler` answers the back button and tells whether it took the press. It keeps its place
 * when its screen updates: what opened last, and so stands on top, answers first.
 */
export function useBackHandler(active: boolean, handler: () => boolean): void {
  const onBack = useEffectEvent(handler);
  useEffect(() => {
    if (active) return addBackHandler(() => onBack());
  }, [active]);
  // A double tap that closes something means nothing of what lay beneath.
  useEffect(() => {
    if (active) return dropSecondTap;
  }, [active]);
}
