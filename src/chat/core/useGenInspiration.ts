import { useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { genInspiration } from '#/chatdata/chatApi';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { getMsgCache } from '#/chatdata/state/getMsgCache';
import { i18n } from '#/i18n/i18n';

const SUGGESTIONS = 2;

/** Suggested replies to the character's newest message; all parts of a chat's screen show the same ones. */
export function useGenInspiration(characterId: string) {
  const [isLoading, setIsLoading] = useState(false);
  const store = getChatPreloadCache(characterId);
  const held = useStore(
    store,
    useShallow(({ inspirations, isInspInfinite, remainingInspirationCount }) => ({
      inspirations,
      isInspInfinite,
      remainingInspirationCount,
    })),
  );

  /** `isRefresh` is false for the first ones of a panel that holds none. */
  async function refreshInspiration(isRefresh = true): Promise<'success' | 'error'> {
    setIsLoading(true);
    const { getLastTextMessageSequence } = getMsgCache(characterId).getState();
    const newest = getLastTextMessageSequence();
    try {
      const { nsfw } = useConfigPersistStore.getState();
      const { data } = await genInspiration(characterId, SUGGESTIONS, i18n.language, isRefresh, nsfw);
      // The conversation may have gone on meanwhile.
      if (data && getLastTextMessageSequence() === newest) store.getState().setInspirationData(data);
      return 'success';
    } catch (error) {
      console.warn('Could not load suggestions:', error);
      return 'error';
    } finally {
      setIsLoading(false);
    }
  }

  return {
    ...held,
    isLoading,
    refreshInspiration,
    clearInspiration: () => store.getState().clearInspirationData(),
  };
}
