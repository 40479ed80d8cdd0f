import { useEffect, useId } from 'react';
import useSWR, { type SWRConfiguration, useSWRConfig } from 'swr';
import { SWRGlobalState } from 'swr/_internal';

/**
 * The answer to what a page asks each time that it opens. It is forgotten with the page, or when that asks something
 * else; until then it is asked for again only by `mutate`, and after a failure once the user is back.
 */
export function useAskedAnew<Answer>(
  question: string | false | null | undefined,
  ask: (question: string) => Promise<Answer>,
  options?: SWRConfiguration<Answer>,
) {
  const { cache } = useSWRConfig();
  const visit = useId();
  const key = question && `${visit} ${question}`;
  useEffect(() => {
    if (!key) return;
    return () => {
      cache.delete(key);
      // An answer that is still on its way is dropped when it comes.
      delete SWRGlobalState.get(cache)![2][key];
    };
  }, [cache, key]);
  return useSWR(key, () => ask(question as string), {
    // A screen that comes back from behind another one is the same visit.
    revalidateIfStale: false,
    revalidateOnFocus: false,
    revalidateOnReconnect: false,
    shouldRetryOnError: false,
    dedupingInterval: 0,
    ...options,
    onError: (error, asked, config) => cache.get(asked) && options?.onError?.(error, asked, config),
  });
}
