import { useEffect, useEffectEvent, useState } from 'react';
import { uniqueByKey } from '#/lib/lists';
import { useRetryOnReturn } from '#/lib/useRetryOnReturn';

export interface RowPage<Row> {
  rows: Row[];
  hasMore: boolean;
}

/** Gives the page with this index, counted from 0. */
export type LoadPage<Row> = (index: number) => Promise<RowPage<Row>>;

/**
 * The rows of a history, page by page. It goes on by itself until there are `enough` rows to scroll through,
 * and past pages that bring no row.
 */
export function usePagedRows<Row extends { key: string }>(
  loadPage: LoadPage<Row>,
  enough: number,
  onFailure: (error: unknown) => void,
) {
  const [loaded, setLoaded] = useState({ rows: [] as Row[], pages: 0, hasMore: true });
  const [wanted, setWanted] = useState(enough);
  const [hasFailed, setFailed] = useState(false);
  const isLoading = loaded.hasMore && loaded.rows.length < wanted && !hasFailed;

  const load = useEffectEvent(loadPage);
  const fail = useEffectEvent(onFailure);
  useEffect(() => {
    if (!isLoading) return;
    let isWanted = true;
    load(loaded.pages).then(
      ({ rows, hasMore }) => {
        // A row that has come meanwhile pushes the last one of a page onto the next.
        if (isWanted)
          setLoaded({
            rows: uniqueByKey([...loaded.rows, ...rows], 'key'),
            pages: loaded.pages + 1,
            hasMore,
          });
      },
      (error) => {
        fail(error);
        if (isWanted) setFailed(true);
      },
    );
    return () => {
      isWanted = false;
    };
  }, [isLoading, loaded]);

  function loadMore() {
    setFailed(false);
    setWanted(Math.max(enough, loaded.rows.length + 1));
  }
  useRetryOnReturn(hasFailed, loadMore);

  return { rows: loaded.rows, isLoading, hasFailed, loadMore };
}
