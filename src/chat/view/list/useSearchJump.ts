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
import type { useMessagePaging } from './useMessagePaging';

/** Messages that are shown after the one that was found. */
const CONTEXT = 10;
/** So much of what was said before stays in sight, in points. */
const ABOVE = 40;
/** Landed: it was so many times in the same place. */
const RESTS = 6;
const LOOK_MS = 50;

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

  const key = isReady && isThere ? target : undefined;
  useEffect(() => {
    if (!key) return;
    let place: number | undefined;
    let rests = 0;
    // Rows are measured when they are first drawn, which moves those below them: it takes a few looks to land.
    const timer = setInterval(() => {
      const { scroll, positionByKey } = list.current!.getState();
      const before = place;
      place = (positionByKey(key) ?? 0) - scroll;
      rests = place === before ? rests + 1 : 0;
      if (rests === RESTS) setIsAhead(false);
      else if (rests === 0 && place !== ABOVE) {
        void list.current!.scrollToKey({ key, animated: false, viewOffset: ABOVE });
      }
    }, LOOK_MS);
    return () => clearInterval(timer);
  }, [key, list]);

  return {
    hit,
    /** For the list. */
    onReady: () => setIsReady(true),
    /** The reader goes on from here. */
    letGo: () => setIsAhead(false),
  };
}
