import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { holdChat } from '#/chatdata/state/createChatCache';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { logFailure } from '#/net/logFailure';

/** What is known of a character, completed where the way here has told too little. */
export function useCharacterProfile(characterId: string, failureLabel: string) {
  const { language } = useTranslation();
  const { isComplete, ...profile } = useStore(
    getChatPreloadCache(characterId),
    useShallow(({ nickname, faceUrl, imageUrl, imgPrimaryColor, nsfw, characterType, isPartial }) => ({
      nickname: nickname ?? '',
      faceUrl: faceUrl ?? undefined,
      imageUrl,
      imgPrimaryColor,
      nsfw,
      characterType,
      isComplete: !!nickname && !isPartial,
    })),
  );
  useEffect(() => holdChat(characterId), [characterId]);
  const complete = () => {
    if (!isComplete) loadChatProfile(characterId, false).catch((error) => logFailure(failureLabel, error));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the service gives the texts in the app's language
  useEffect(complete, [characterId, isComplete, language]);
  return { ...profile, complete };
}
