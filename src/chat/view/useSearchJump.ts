import type { LegendListRef } from '@legendapp/list/react-native';
import { useNavigation } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import type { ChatStackParamList, StackNavigation } from '#/app/routeTypes';
import { getMsgCache } from '#/chat/core/getMsgCache';
import { keyOfText } from '#/chat/core/mergeMessages';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { DisplayRow } from './displayRows';
import { useChatRoute } from './useChatKey';
import type { useMessagePaging } from './useMessagePaging';

/** Messages that are shown after the one that was found. */
const CONTEXT = 10;

interface Hit {
  id: string;
  query?: string;
}

/** Goes to the message that a search has found, and marks the words there until the screen is left. */
export function useSearchJump(
  list: RefObject<LegendListRef | null>,
  rows: DisplayRow[],
  { loadUpTo, isLoading }: Pick<ReturnType<typeof useMessagePaging>, 'loadUpTo' | 'isLoading'>,
): Hit | undefined {
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const {
    characterId,
    jumpFromSearch,
    searchFocusSequence: id,
    searchFocusQuery: query,
  } = useChatRoute().params;
  const isFocused = useScreenFocus();
  const [hit, setHit] = useState<Hit>();
  const [isAhead, setIsAhead] = useState(false);

  const take = useEffectEvent((found: Hit) => {
    setHit(found);
    setIsAhead(true);
    navigation.setParams({
      jumpFromSearch: false,
      searchFocusSequence: undefined,
      searchFocusQuery: undefined,
    });
    if (!rows.some((row) => row.id === found.id)) {
      loadUpTo(Number(found.id) + CONTEXT).catch((error) =>
        console.warn('The message could not be loaded:', error),
      );
    }
  });

  useEffect(() => {
    if (!isFocused) setHit(undefined);
    else if (jumpFromSearch && id) {
      take({ id: keyOfText(getMsgCache(characterId).getState(), id) ?? id, query });
    }
  }, [isFocused, jumpFromSearch, characterId, id, query]);

  // Pages that are still on their way would move the message away again.
  const isLoaded = !!hit && isAhead && !isLoading && rows.some((row) => row.id === hit.id);
  useEffect(() => {
    if (!isLoaded || !hit) return;
    const timer = setTimeout(() => {
      setIsAhead(false);
      list.current?.scrollToKey({ key: hit.id, animated: false, viewPosition: 0 });
    }, 50);
    return () => clearTimeout(timer);
  }, [isLoaded, hit, list]);

  return hit;
}
