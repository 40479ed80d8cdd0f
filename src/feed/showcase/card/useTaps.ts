import { useEffect, useRef } from 'react';

const DOUBLE_TAP_MS = 260;

/** Tells a double tap from a single one, which has to wait for that. Gives what every tap calls. */
export function useTaps(): (onDouble: () => void, onSingle?: () => void) => void {
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);

  return (onDouble, onSingle) => {
    const isSecond = waiting.current !== undefined;
    clearTimeout(waiting.current);
    waiting.current = undefined;
    if (isSecond) return onDouble();
    waiting.current = setTimeout(() => {
      waiting.current = undefined;
      onSingle?.();
    }, DOUBLE_TAP_MS);
  };
}
