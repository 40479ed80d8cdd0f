import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDebouncedCallback } from '#/lib/useDebouncedCallback';
import { getVoicesList, type VoiceFilter, type VoiceListItem } from '#/voice/voiceApi';

const PAGE_SIZE = 20;
const TYPING_PAUSE_MS = 300;

export type VoiceGender = VoiceFilter['gender'];

/** The voices that fit a search and a gender, page by page. Only the newest request counts. */
export function useVoiceLibrary(firstGender: VoiceGender) {
  const [searchText, setSearchText] = useState('');
  const [gender, setGender] = useState(firstGender);
  const [library, setLibrary] = useState({
    voices: [] as VoiceListItem[],
    hasMore: true,
    isLoading: true,
    hasFailed: false,
  });
  const newest = useRef<{ filter: VoiceFilter; running?: AbortController }>({ filter: {} });

  async function load(filter: VoiceFilter) {
    const request = { filter, running: new AbortController() };
    newest.current = request;
    setLibrary((shown) => ({ ...shown, isLoading: true }));
    const answer = await getVoicesList({ ...filter, size: PAGE_SIZE }, request.running.signal).catch(
      () => undefined,
    );
    const found = answer ?? [];
    if (newest.current !== request) return;
    newest.current = { filter };
    setLibrary(({ voices }) => ({
      voices: filter.page ? [...voices, ...found] : found,
      hasMore: found.length >= PAGE_SIZE,
      isLoading: false,
      hasFailed: !answer,
    }));
  }

  const loadFirstPage = (wanted: VoiceGender) =>
    load({ page: 0, gender: wanted, search_term: searchText.trim() });
  const loadAfterPause = useDebouncedCallback(() => loadFirstPage(gender), TYPING_PAUSE_MS);
  const open = useEffectEvent(() => loadFirstPage(gender));
  useEffect(() => {
    open();
    return () => newest.current.running?.abort();
  }, []);

  return {
    ...library,
    searchText,
    gender,
    retry: () => loadFirstPage(gender),
    search(text: string) {
      setSearchText(text);
      loadAfterPause();
    },
    filter(wanted: VoiceGender) {
      setGender(wanted);
      loadAfterPause.cancel();
      loadFirstPage(wanted);
    },
    loadMore() {
      const { filter, running } = newest.current;
      if (!running && library.hasMore) load({ ...filter, page: (filter.page ?? 0) + 1 });
    },
  };
}
