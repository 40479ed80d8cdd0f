import { useEffect, useId } from 'react';
import useSWR, { type SWRConfiguration, useSWRConfig } from 'swr';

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
  useEffect(() => (key ? () => cache.delete(key) : undefined), [cache, key]);
  return useSWR(key, () => ask(question as string), {
    revalidateOnFocus: false,
    revalidateOnReconnect: false,
    shouldRetryOnError: false,
    dedupingInterval: 0,
    ...options,
    // Whoever has closed the page, or asks something else by now, is told nothing.
    onSuccess: (answer, asked, config) => cache.get(asked) && options?.onSuccess?.(answer, asked, config),
    onError: (error, asked, config) => cache.get(asked) && options?.onError?.(error, asked, config),
  });
}
