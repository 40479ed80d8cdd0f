import { isAxiosError } from 'axios';
import { useEffect, useEffectEvent } from 'react';
import { ApiResponseError, isRefusal } from '#/net/apiResponse';
import { useTokenStore } from '#/stores/useTokenStore';

/** What was lost on its way is asked for again after so long. */
export const RETRY_MS = 3000;

/**
 * Loads what a chat can't be without, as long as it is wanted, until it has come or the service has refused. Whoever
 * signs in again may get what was refused.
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
    const tryLoad = () =>
      begin().catch((error) => {
        console.warn('A part of the chat could not be loaded:', error);
        if (isWanted && !isRefusal(error)) timer = setTimeout(tryLoad, pause);
        // An answer that can't be read may be the same for good.
        if (!isAxiosError(error) && !(error instanceof ApiResponseError)) pause *= 2;
      });
    void tryLoad();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [wanted, token]);
}
