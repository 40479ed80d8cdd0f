import { useStore } from 'zustand';
import { getChatPreloadCache } from '#/chat/state/getChatPreloadCache';

export interface ResolvedBackground {
  /** Backgrounds with the same key look the same. */
  key: string;
  url: string | null;
}

/** What a chat stands on: the picture of its character or story. */
export function useChatBackground({ characterId }: { characterId: string }): {
  resolvedBackground: ResolvedBackground;
} {
  const url = useStore(getChatPreloadCache(characterId), (state) => state.imageUrl) || null;
  return { resolvedBackground: { key: `default:${url ?? ''}`, url } };
}
