import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { keyOfText } from '#/chatdata/state/mergeMessages';
import { useChatRoute } from '#/chatdata/state/useChatKey';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { type DisplayRow, keyOfRow } from './displayRows';
import type { useMessagePaging } from './useMessagePaging';

/** Messages that are shown after the one that was found. */
const CONTEXT = 10;

interface Hit {
  id: string;
  query?: string;
}

/** Goes to the message that a search has found, and marks the words there until the screen is left. */
export function useSearchJump(
  goTo: (key: string, part: number) => void,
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
  const row = target && rows.find(({ id }) => id === target);
  useUntilLoaded(() => loadUpTo(Number(target) + CONTEXT), row ? undefined : target);

  const land = useEffectEvent((key: string) => {
    const { content = '' } = getMsgCache(characterId).getState().messages[target!] ?? {};
    const start = content.toLowerCase().indexOf((hit?.query ?? '').toLowerCase());
    // Where in the message it stands, as nearly as its letters tell.
    goTo(key, Math.max(0, start) / (content.length || 1));
    setIsAhead(false);
  });
  const key = row && keyOfRow(row);
  useEffect(() => {
    if (key) land(key);
  }, [key]);

  return {
    hit,
    /** The reader goes on from here. */
    letGo: () => setIsAhead(false),
  };
}
