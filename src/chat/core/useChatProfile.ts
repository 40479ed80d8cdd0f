import { useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatRoute } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useUserStore } from '#/stores/useUserStore';
import { loadChatProfile } from './loadChatProfile';
import { useUntilLoaded } from './useUntilLoaded';

/**
 * Completes what the way into the chat has told of the character or story. False until it is known which of the
 * two it is: nothing may be asked of the chat before.
 */
export function useChatProfile(): boolean {
  const { characterId, isStory: isSaidStory, imageUrl } = useChatRoute().params;
  const { language } = useTranslation();
  const isSignedIn = useUserStore((state) => !!state.userId);
  const profile = getChatPreloadCache(characterId);
  const { isKnown, isStory, isComplete } = useStore(
    profile,
    useShallow((state) => ({
      // An earlier link may have taken a story for a character.
      isKnown:
        state.characterId === characterId &&
        (!state.isPartial || state.isStory === (isSaidStory ?? state.isStory)),
      isStory: state.isStory,
      isComplete: !!state.nickname && !state.isPartial && (state.isStory || !!state.gender),
    })),
  );

  useLayoutEffect(() => {
    // A link tells only this much.
    if (!isKnown) {
      profile.getState().setChatPreloadData({ characterId, isStory: isSaidStory, imageUrl, isPartial: true });
    }
  }, [isKnown, profile, characterId, isSaidStory, imageUrl]);

  // The service gives the texts in the app's language.
  const wanted = isKnown && !isComplete && isSignedIn && `${characterId} ${language}`;
  useUntilLoaded(() => loadChatProfile(characterId, isStory), wanted);

  return isKnown;
}
