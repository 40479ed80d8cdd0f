import useSWR from 'swr';
import { useConfigPersistStore } from './useConfigPersistStore';

/**
 * A list that Home fetches quietly, for a page that can't do without it: that asks for it again where it didn't
 * come. `isAwaited` while there is nothing to show.
 */
export function useConfigList<Name extends 'tags' | 'supportedLanguages'>(name: Name) {
  const { [name]: list, hydrateTags, hydrateSupportedLanguages } = useConfigPersistStore();
  const hydrate = name === 'tags' ? hydrateTags : hydrateSupportedLanguages;
  const { error, isValidating, mutate } = useSWR(list.length === 0 && `config ${name}`, async () => {
    if (!(await hydrate())) throw new Error(`No ${name}`);
  });
  const hasFailed = !!error && !isValidating;
  return {
    list,
    isAwaited: list.length === 0 && (isValidating || hasFailed),
    hasFailed,
    retry: () => void mutate(),
  };
}
