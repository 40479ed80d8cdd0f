import type { LegendListRef } from '@legendapp/list/react-native';
import { useNavigation } from '@react-navigation/native';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import type { ChatStackParamList, StackNavigation } from '#/app/routeTypes';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { DisplayRow } from './displayRows';
import { useChatRoute } from './useChatKey';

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
  loadUpTo: (sequence: number) => Promise<void>,
): Hit | undefined {
  const navigation = useNavigation<StackNavigation<ChatStackParamList>>();
  const { jumpFromSearch, searchFocusSequence: id, searchFocusQuery: query } = useChatRoute().params;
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
    if (!rows.some((row) => row.id === found.id)) void loadUpTo(Number(found.id) + CONTEXT);
  });

  useEffect(() => {
    if (!isFocused) setHit(undefined);
    else if (jumpFromSearch && id) take({ id, query });
  }, [isFocused, jumpFromSearch, id, query]);

  const isLoaded = !!hit && isAhead && rows.some((row) => row.id === hit.id);
  useEffect(() => {
    if (!isLoaded || !hit) return;
    setIsAhead(false);
    list.current?.scrollToKey({ key: hit.id, animated: false, viewPosition: 0 });
  }, [isLoaded, hit, list]);

  return hit;
}
