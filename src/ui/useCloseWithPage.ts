import { useEffect, useEffectEvent } from 'react';
import { useScreenFocus } from './useScreenFocus';

/** For what stands above every page: it goes when its own does, such as for a notification that was tapped. */
export function useCloseWithPage(isOpen: boolean, onClose: () => void): void {
  const isInFront = useScreenFocus();
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isOpen && !isInFront) close();
  }, [isOpen, isInFront]);
}
