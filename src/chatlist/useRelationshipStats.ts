import { useEffect, useEffectEvent } from 'react';
import useSWR from 'swr';
import type { ChattedItem } from '#/chatdata/types';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { batchGetChatHistoryRelationship } from '#/relationship/relationshipApi';
import { useChatListStore } from './useChatListStore';

/** Loads how close the user is to everybody on the list, in one request. Gives what fetches it again. */
export function useRelationshipStats(items: ChattedItem[]): () => Promise<unknown> {
  // Games may come without an id.
  const ids = [...new Set(items.map((item) => item.item_id).filter(Boolean))].sort();
  const { data, mutate } = useSWR(
    ids.length > 0 && ['batchRelationshipStats', ids.join(',')],
    () => batchGetChatHistoryRelationship(ids),
    { revalidateOnFocus: false, shouldRetryOnError: false },
  );
  useEffect(() => {
    if (data) useChatListStore.getState().setStatsMap(data);
  }, [data]);

  const refresh = useEffectEvent(() => {
    mutate();
  });
  useEffect(() => AppEventEmitter.addListener('RELATIONSHIP_LEVEL_UPDATED', () => refresh()), []);
  useEffect(() => AppEventEmitter.addListener('RELATIONSHIP_STATS_REFRESH', () => refresh()), []);
  return () => mutate();
}
