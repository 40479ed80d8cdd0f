import { useEffect, useState } from 'react';

/** True while `shown` is set and for `time` milliseconds after it, for what can be seen leaving. */
export function useLinger(shown: boolean, time: number): boolean {
  const [drawn, setDrawn] = useState(shown);
  if (shown && !drawn) setDrawn(true);
  useEffect(() => {
    if (shown) return;
    const timer = setTimeout(() => setDrawn(false), time);
    return () => clearTimeout(timer);
  }, [shown, time]);
  return shown || drawn;
}
