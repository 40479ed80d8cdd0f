import type { SWRConfiguration } from 'swr';

/** Terms that change with every search: asked for anew each time that they are shown, and only then. */
export const freshTerms: SWRConfiguration = {
  dedupingInterval: 0,
  revalidateOnFocus: false,
  shouldRetryOnError: false,
};
