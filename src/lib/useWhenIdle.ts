import { useEffect, useState } from 'react';
import { whenIdle } from '#/platform/device/whenIdle';

/** Turns true, for good, once what comes first is there and the screen has nothing more urgent to do. */
export function useWhenIdle(isReady: boolean): boolean {
  const [isIdle, setIsIdle] = useState(false);
  useEffect(() => (isReady ? whenIdle(() => setIsIdle(true)) : undefined), [isReady]);
  return isIdle;
}
