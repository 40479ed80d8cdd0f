import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { loadChatProfile } from '#/chat/core/loadChatProfile';
import { useUntilLoaded } from '#/chat/core/useUntilLoaded';
import { holdChat } from '#/chatdata/state/createChatCache';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';

/** What is known of a character, completed where the way here has told too little. */
export function useCharacterProfile(characterId: string) {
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
  // The service gives the texts in the app's language.
  useUntilLoaded(() => loadChatProfile(characterId, false), !isComplete && `${characterId} ${language}`);
  return profile;
}
