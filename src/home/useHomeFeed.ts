import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { shallow } from 'zustand/shallow';
import { forgetRequests } from '#/account/requestCache';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useSessionStore } from '#/account/useSessionStore';
import { i18n } from '#/i18n/i18n';
import { useTranslation } from '#/i18n/useTranslation';
import { randomId } from '#/platform/device/random';
import { composeEntries, isListEnded, type Series } from './composeFeed';
import { useForYouListCache } from './forYouListCache';
import { preloadCharacterList } from './useCharacterList';
import { toListParams, useHomeCharacterLists } from './useHomeCharacterLists';

/** Everything that the recommendations depend on. The screen may be asleep when it changes, the stores are not. */
function getFilter() {
  const { gender, nsfw } = useConfigPersistStore.getState();
  const { selectedTags, blockTrigger } = useSessionStore.getState();
  return { gender, nsfw, selectedTags, blockTrigger, language: i18n.language };
}

/** Asks for the recommendations while the screen is still to be drawn. Gives the id of their session. */
export function preloadHomeFeed(): string {
  const sessionId = randomId();
  preloadCharacterList('For You', { ...toListParams(getFilter()), session_id: sessionId });
  return sessionId;
}

/** The entries of a series, and what starts them anew. */
export function useHomeFeed(series: Series, firstSessionId: string) {
  const gender = useConfigPersistStore((state) => state.gender);
  const nsfw = useConfigPersistStore((state) => state.nsfw);
  const selectedTags = useSessionStore((state) => state.selectedTags);
  const { language } = useTranslation();
  const { tags, contentTypes } = selectedTags;

  const [forYouSessionId, setForYouSessionId] = useState(firstSessionId);
  const { getCache } = useForYouListCache();
  const [lastRun] = useState(getCache);
  const [showForYouCache, setShowForYouCache] = useState(true);
  if (showForYouCache && tags.length + contentTypes.length > 0) setShowForYouCache(false);

  const list = useHomeCharacterLists({
    gender,
    nsfw,
    selectedTags,
    language,
    forYouSessionId,
    selectedSeries: series,
  });
  const pages = list.data ?? [];

  useEffect(() => () => forgetRequests(forYouSessionId), [forYouSessionId]);

  const refresh = useCallback(() => {
    setShowForYouCache(false);
    setForYouSessionId(randomId());
  }, []);

  // What was changed on other screens starts the recommendations anew. What is changed on this one has asked
  // for them already, and whoever comes back from a chat finds the feed where it was.
  const left = useRef<ReturnType<typeof getFilter>>(undefined);
  useFocusEffect(
    useCallback(() => {
      if (left.current && !shallow(left.current, getFilter())) refresh();
      return () => {
        left.current = getFilter();
      };
    }, [refresh]),
  );

  const { mutate } = list;
  // A filter that was chosen before still has its old answers. A new one is being asked for.
  const askAgain = useEffectEvent(() => !list.isLoading && mutate());
  const chosen = useRef(selectedTags);
  useEffect(() => {
    if (chosen.current !== selectedTags) askAgain();
    chosen.current = selectedTags;
  }, [selectedTags]);

  // Games change while somebody plays them, and creators are followed on other screens.
  useFocusEffect(
    useCallback(() => {
      if (series === 'World' || series === 'Following') mutate();
    }, [series, mutate]),
  );

  return {
    list,
    entries: composeEntries({ series, pages, cached: showForYouCache ? lastRun : [], nsfw }),
    hasEnded: isListEnded(pages),
    forYouSessionId,
    showForYouCache,
    setShowForYouCache,
    refresh,
    filter: { gender, selectedTags: tags },
  };
}
