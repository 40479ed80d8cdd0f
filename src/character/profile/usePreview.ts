import { useEffect } from 'react';
import useSWR from 'swr';
import { useScreenFocus } from '#/ui/useScreenFocus';

/** For what a profile shows beside its record: a failure leaves a gap until the next visit. */
export const askedOnce = { revalidateOnFocus: false, shouldRetryOnError: false };

/** The first few of a list, read again whenever the screen comes to the front. Nothing after a failure. */
export function usePreview<Page>(key: unknown[], fetchPage: () => Promise<Page>) {
  const { data, error, mutate } = useSWR(key, fetchPage, { ...askedOnce, revalidateOnMount: false });
  const isInFront = useScreenFocus();
  useEffect(() => {
    if (isInFront) void mutate();
  }, [isInFront, mutate]);
  return { page: error ? undefined : data, mutate };
}
