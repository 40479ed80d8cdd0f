import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect } from 'react';

/** Keeps the screen on. Where that is refused, it sleeps as always. */
export function useKeepAwake(tag: string, isWanted: boolean): void {
  useEffect(() => {
    if (!isWanted) return;
    const granted = activateKeepAwakeAsync(tag);
    granted.catch(() => {});
    return () => void granted.then(() => deactivateKeepAwake(tag)).catch(() => {});
  }, [tag, isWanted]);
}
