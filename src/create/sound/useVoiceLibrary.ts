import { useEffect, useState } from 'react';
import useSWRInfinite from 'swr/infinite';
import { forgetRequests } from '#/account/requestCache';
import { uniqueByKey } from '#/lib/lists';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { getVoicesList, type VoiceFilter } from '#/voice/voiceApi';

const PAGE_SIZE = 20;
const TYPING_PAUSE_MS = 300;

export type VoiceGender = VoiceFilter['gender'];

/** The voices that fit a search and a gender, page by page. */
export function useVoiceLibrary(firstGender: VoiceGender) {
  const [searchText, setSearchText] = useState('');
  const [filter, setFilter] = useState({ gender: firstGender, search_term: '' });
  const { data, error, isValidating, size, setSize, mutate } = useSWRInfinite(
    (page) => ['voices', { ...filter, page, size: PAGE_SIZE }] as const,
    async ([, request]) => ({
      choice: `${request.gender} ${request.search_term}`,
      voices: await getVoicesList(request),
    }),
    { keepPreviousData: true, revalidateFirstPage: false, revalidateOnFocus: false },
  );
  // Voices may have come by the next visit.
  useEffect(() => () => forgetRequests('"voices"'), []);
  // A first page that fails leaves those of the filter before.
  const pages = (!(error && size === 1) && data) || [];

  const change = (gender: VoiceGender) => setFilter({ gender, search_term: searchText.trim() });
  const changeAfterPause = useDebouncedCallback(() => change(filter.gender), TYPING_PAUSE_MS);

  return {
    voices: uniqueByKey(
      pages.flatMap(({ voices }) => voices),
      'voice_id',
    ),
    /** Names what the voices were chosen by. */
    choice: pages[0]?.choice,
    isLoading: isValidating,
    /** Those of the last choice stay until then. */
    isStartingAnew: isValidating && size === 1,
    hasFailed: !!error,
    searchText,
    gender: filter.gender,
    retry: () => mutate(),
    search(text: string) {
      setSearchText(text);
      changeAfterPause();
    },
    filter(gender: VoiceGender) {
      changeAfterPause.cancel();
      change(gender);
    },
    loadMore() {
      if (!isValidating && (pages.at(-1)?.voices.length ?? 0) >= PAGE_SIZE) void setSize(pages.length + 1);
    },
  };
}
