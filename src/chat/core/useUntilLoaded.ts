import { isAxiosError } from 'axios';
import { useEffect, useEffectEvent } from 'react';
import { ApiResponseError, isRefusal } from '#/net/apiResponse';
import { useTokenStore } from '#/stores/useTokenStore';

/** What was lost on its way is asked for again after so long. */
export const RETRY_MS = 3000;
/** What is still being made is looked for after so long at first, and each time a little later. */
const LOOK_MS = 1000;
const LATER = 1.1;

/**
 * Loads what a chat can't be without, as long as it is wanted, until it has come or the service has refused. A load
 * that gives `false` came too early. Whoever signs in again may get what was refused.
 */
export function useUntilLoaded(load: () => Promise<unknown>, wanted: unknown): void {
  const begin = useEffectEvent(load);
  const token = useTokenStore((state) => state.token);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each session asks for itself
  useEffect(() => {
    if (!wanted) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isWanted = true;
    let pause = RETRY_MS;
    let look = LOOK_MS;
    const tryAfter = (ms: number) => {
      if (isWanted) timer = setTimeout(tryLoad, ms);
    };
    const tryLoad = () =>
      begin().then(
        (outcome) => {
          if (outcome !== false) return;
          tryAfter(look);
          look *= LATER;
        },
        (error) => {
          console.warn('A part of the chat could not be loaded:', error);
          if (!isRefusal(error)) tryAfter(pause);
          // An answer that can't be read may be the same for good.
          if (!isAxiosError(error) && !(error instanceof ApiResponseError)) pause *= 2;
        },
      );
    void tryLoad();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [wanted, token]);
}
