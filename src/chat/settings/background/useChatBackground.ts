import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { backgroundInForce, resolveBackground } from './resolveBackground';
import { solidColorOf } from './solidColorOf';
import type { BackgroundMode, MaterialId } from './types';
import { applyBackground, EMPTY_PAPER, useChatBackgroundStore } from './useChatBackgroundStore';

/** What a chat stands on, and the way to change it. */
export function useChatBackground({ characterId }: { characterId: string }) {
  const profile = getChatPreloadCache(characterId);
  const imageUrl = useStore(profile, (state) => state.imageUrl);
  const solidColor = solidColorOf(useStore(profile, (state) => state.imgPrimaryColor));
  const { mode, ...paper } = useChatBackgroundStore(
    useShallow(({ items }) => backgroundInForce(items[characterId])),
  );
  useEffect(() => useChatBackgroundStore.getState().ensureCharacter(characterId), [characterId]);

  return {
    mode,
    defaultImageUrl: imageUrl,
    solidColor,
    momentPaper: mode === 'moment' ? paper : EMPTY_PAPER,
    customPaper: mode === 'custom' ? paper : EMPTY_PAPER,
    /** Whether the chat stands on this moment. One that is in force for all chats is known by its address alone. */
    standsOn: (materialId: string | undefined, url: string) =>
      mode === 'moment' &&
      (paper.materialId && materialId ? String(paper.materialId) === materialId : paper.url === url),
    resolvedBackground: resolveBackground(mode, paper, imageUrl, solidColor),
    setBackgroundPaper: (
      type: BackgroundMode,
      materialId?: MaterialId | null,
      url?: string | null,
      options?: { isAll?: boolean },
    ) => applyBackground(characterId, type, materialId, url, options),
    fetchBackgroundPaper: () => useChatBackgroundStore.getState().fetchBackgroundPaper(characterId),
  };
}
