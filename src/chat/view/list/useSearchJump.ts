import type { LegendListRef } from '@legendapp/list/react-native';
import { useNavigation } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { keyOfText } from '#/chatdata/state/mergeMessages';
import { useChatRoute } from '#/chatdata/state/useChatKey';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { DisplayRow } from './displayRows';
import { useLanding } from './useLanding';
import type { useMessagePaging } from './useMessagePaging';

/** Messages that are shown after the one that was found. */
const CONTEXT = 10;
/** So much of what was said before stays in sight, in points. */
const ABOVE = 40;

interface Hit {
  id: string;
  query?: string;
}

/** Goes to the message that a search has found, and marks the words there until the screen is left. */
export function useSearchJump(
  list: RefObject<LegendListRef | null>,
  rows: DisplayRow[],
  loadUpTo: ReturnType<typeof useMessagePaging>['loadUpTo'],
) {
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
  /** A list that is still finding its first place would leave the message again. */
  const [isReady, setIsReady] = useState(false);

  const take = useEffectEvent((found: Hit) => {
    setHit(found);
    setIsAhead(true);
    navigation.setParams({
      jumpFromSearch: false,
      searchFocusSequence: undefined,
      searchFocusQuery: undefined,
    });
  });

  useEffect(() => {
    if (!isFocused) setHit(undefined);
    else if (jumpFromSearch && id) {
      take({ id: keyOfText(getMsgCache(characterId).getState(), id) ?? id, query });
    }
  }, [isFocused, jumpFromSearch, characterId, id, query]);

  const target = isAhead ? hit?.id : undefined;
  const isThere = rows.some(({ id }) => id === target);
  useUntilLoaded(() => loadUpTo(Number(target) + CONTEXT), isThere ? undefined : target);

  useLanding(list, isReady && isThere ? target : undefined, ABOVE, () => setIsAhead(false));

  return {
    hit,
    /** For the list. */
    onReady: () => setIsReady(true),
    /** The reader goes on from here. */
    letGo: () => setIsAhead(false),
  };
}
