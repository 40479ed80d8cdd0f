import { useEffect } from 'react';
import useSWR from 'swr';
import { useUserStore } from '#/stores/useUserStore';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** One of the user's records, asked for whenever the page comes to the front: tasks are done on other pages. */
export function useAskedOnFocus<Data>(url: string | null, ask: () => Promise<Data>) {
  const userId = useUserStore((state) => state.userId);
  const isFocused = useScreenFocus();
  const { data, error, mutate } = useSWR(url && userId ? [url, userId] : null, ask, {
    revalidateOnMount: false,
    errorRetryCount: 2,
  });
  useEffect(() => {
    if (isFocused && url && userId) mutate();
  }, [isFocused, url, userId, mutate]);
  return { data, error, mutate, isAsking: !!url && data === undefined && !error };
}
