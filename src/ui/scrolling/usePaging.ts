import { useEffect, useEffectEvent, useRef } from 'react';
import type { SWRInfiniteResponse } from 'swr/infinite';

/**
 * What a screen needs beside the items of a list that is read page by page. The drawn list tells only once that its end
 * is near, maybe in the middle of a fetch: the next page is asked for after that, unless it has failed.
 */
export function usePaging<Page>(
  { data, error, isLoading, isValidating, mutate, setSize }: Omit<SWRInfiniteResponse<Page>, 'size'>,
  hasMore: boolean,
) {
  const isEndWaiting = useRef(false);
  /** Also asks again for a page that has failed, be it the first one. */
  function loadMore() {
    isEndWaiting.current = isValidating;
    if (!isValidating && (!data || hasMore)) void setSize((data?.length ?? 0) + 1);
  }
  const catchUp = useEffectEvent(() => isEndWaiting.current && !error && loadMore());
  useEffect(() => {
    if (!isValidating) catchUp();
  }, [isValidating]);

  return { isLoading, hasFailed: !!error, reload: () => mutate(), loadMore };
}
