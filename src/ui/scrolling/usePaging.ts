import { useEffect, useState } from 'react';
import type { SWRInfiniteResponse } from 'swr/infinite';

/**
 * What a screen needs beside the items of a list that is read page by page. The drawn list tells only once that its end
 * is near, maybe in the middle of a fetch: the next page is asked for after that.
 */
export function usePaging<Page>(
  { data, error, isLoading, isValidating, mutate, setSize }: Omit<SWRInfiniteResponse<Page>, 'size'>,
  hasMore: boolean,
) {
  const [isNearEnd, setNearEnd] = useState(false);
  useEffect(() => {
    if (!isNearEnd || isValidating) return;
    setNearEnd(false);
    if (data && hasMore) void setSize(data.length + 1);
  }, [isNearEnd, isValidating, data, hasMore, setSize]);

  return { isLoading, hasFailed: !!error, reload: () => mutate(), loadMore: () => setNearEnd(true) };
}
