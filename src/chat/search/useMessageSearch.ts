import { useEffect, useState } from 'react';
import type { Chat } from '#/chatdata/types';
import { useTranslation } from '#/i18n/useTranslation';
import { useAskedAnew } from '#/lib/useAskedAnew';
import { useRetryOnReturn } from '#/lib/useRetryOnReturn';
import { logFailure } from '#/net/logFailure';
import { type Found, resolveScope, searchMessages } from './searchMessages';

interface Run extends Found {
  query: string;
  state: 'searching' | 'done' | 'failed';
}

/** Every message of the open conversation that contains the query. */
export function useMessageSearch({ chatKey, isStory }: Chat, isRich: boolean, query: string) {
  const { language } = useTranslation();
  const { data: scope, mutate } = useAskedAnew(`${chatKey} ${isRich} ${language}`, () =>
    resolveScope({ chatKey, isStory }, isRich, language),
  );

  const [run, setRun] = useState<Run>();
  useEffect(() => {
    if (!scope || !query) return;
    const search = new AbortController();
    const { signal } = search;
    searchMessages(scope, query, signal, (found) => setRun({ ...found, query, state: 'searching' })).then(
      () => signal.aborted || setRun((last) => last && { ...last, state: 'done' }),
      (error) => {
        if (signal.aborted) return;
        logFailure('Search Chat History failed:', error);
        setRun({ hits: [], total: 0, query, state: 'failed' });
      },
    );
    return () => {
      search.abort();
      setRun(undefined);
    };
  }, [scope, query]);

  const shown: Run = run?.query === query ? run : { hits: [], total: 0, query, state: 'searching' };
  // A new scope is searched anew, and the old one may have been a guess.
  const retry = () => mutate(undefined);
  useRetryOnReturn(shown.state === 'failed', retry);
  return { ...shown, retry };
}
