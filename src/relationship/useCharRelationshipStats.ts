import { useEffect } from 'react';
import useSWR from 'swr';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { getLevelColor, getLevelImage } from './levelLook';
import { getCharRelationshipStatus, getCharRelationshipStatusUrl } from './relationshipApi';

/** The level with a character. All who show it share one answer, so that a rise shows everywhere at once. */
export function useCharRelationshipStats(character_id: string | undefined) {
  const { data, mutate, isValidating } = useSWR(
    character_id ? [getCharRelationshipStatusUrl, character_id] : null,
    ([, id]) => getCharRelationshipStatus(id),
    { revalidateOnFocus: false },
  );

  useEffect(() => {
    const refresh = ({ characterId }: { characterId: string }) => {
      if (characterId === character_id) mutate();
    };
    const removals = [
      AppEventEmitter.addListener('RELATIONSHIP_LEVEL_UPDATED', refresh),
      AppEventEmitter.addListener('RELATIONSHIP_STATS_REFRESH', refresh),
    ];
    return () => {
      for (const remove of removals) remove();
    };
  }, [character_id, mutate]);

  return {
    level: data?.current_sub_level,
    /** The stage. */
    bigLevel: data?.current_level,
    instanceId: data?.instance_id,
    levelImage: getLevelImage(data?.current_level),
    levelColor: getLevelColor(data?.current_level),
    relationship_value: data?.relationship_value,
    next_level_required: data?.next_level_required,
    level_progress: data?.level_progress,
    is_relationship_open: data?.is_relationship_open,
    mutateCharRelationshipStats: mutate,
    isLoadingCharRelationshipStats: isValidating,
  };
}

/** For code that has no instance at hand. Never fails: it gives nothing instead. */
export async function getRelationshipInstanceId(characterId: string): Promise<string | undefined> {
  if (!characterId) return undefined;
  const status = await getCharRelationshipStatus(characterId).catch(() => null);
  return status?.instance_id || undefined;
}
