import { useEffect, useState } from 'react';

/** The content is drawn a moment before the mask has quite opened. */
const REVEAL_AFTER = 4200;

/**
 * When a viewer shows its content: at once, or under the opening mask if it came out of a surprise box.
 * `hasArrived` is false again once the viewer has closed.
 */
export function useMysteryReveal(isMystery: boolean, hasArrived: boolean) {
  const isUnveiling = isMystery && hasArrived;
  const [isUncovered, setUncovered] = useState(false);
  const [isMaskGone, setMaskGone] = useState(false);
  useEffect(() => {
    if (!isUnveiling) return;
    const timer = setTimeout(() => setUncovered(true), REVEAL_AFTER);
    return () => {
      clearTimeout(timer);
      setUncovered(false);
      setMaskGone(false);
    };
  }, [isUnveiling]);

  return {
    isRevealed: hasArrived && (!isMystery || isUncovered || isMaskGone),
    /** `MysteryOpeningView` is up. */
    isOpening: isUnveiling && !isMaskGone,
    finishOpening: () => setMaskGone(true),
  };
}
