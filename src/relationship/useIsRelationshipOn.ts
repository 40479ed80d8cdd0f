import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useUserStore } from '#/stores/useUserStore';

/** Both the user's own switch and this chat's are on. Stories have no relationship. */
export function useIsRelationshipOn(characterId: string, isStory: boolean): boolean {
  const isOnForUser = useUserStore((state) => !!state.relationshipSwitch);
  const isOnHere = useStore(getChatPreloadCache(characterId), (state) => state.relationshipEnabled);
  return !isStory && isOnForUser && isOnHere;
}
