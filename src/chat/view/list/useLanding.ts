import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useEffectEvent } from 'react';

/** Landed: it was so many times in the same place. */
const RESTS = 6;
const LOOK_MS = 50;

/** Goes to a row, as long as there is a `key`, and puts it so far below the upper edge, in points, as the list allows. */
export function useLanding(
  list: RefObject<LegendListRef | null>,
  key: string | undefined,
  above: number,
  onLanded: () => void,
): void {
  const land = useEffectEvent(onLanded);
  useEffect(() => {
    if (!key) return;
    let seen: string | undefined;
    let rests = 0;
    // Rows are measured when they are first drawn, which moves those below them: it takes a few looks to land.
    const look = () => {
      const { scroll, contentLength, positionByKey } = list.current!.getState();
      const place = (positionByKey(key) ?? 0) - scroll;
      const before = seen;
      // A row that has grown may go further up.
      seen = `${place} of ${contentLength}`;
      rests = seen === before ? rests + 1 : 0;
      if (rests === RESTS) land();
      else if (rests === 0 && place !== above) {
        void list.current!.scrollToKey({ key, animated: false, viewPosition: 0, viewOffset: above });
      }
    };
    look();
    const timer = setInterval(look, LOOK_MS);
    return () => clearInterval(timer);
  }, [key, above, list]);
}
