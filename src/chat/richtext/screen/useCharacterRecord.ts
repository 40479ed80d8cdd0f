import { useEffect } from 'react';
import useSWR from 'swr';
import { profileOfCharacter, publicDataOf, richTextsOf } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { getCharacterAuth, getCharacterPublic } from '#/net/catalogueApi';
import { ContentType } from '#/net/characterKinds';
import { useUserStore } from '#/stores/useUserStore';

/** Loads who the chat is with, and tells the chat's settings, drawers and dialogs. */
export function useCharacterRecord(characterId: string) {
  const { language } = useTranslation();
  const getCharacter = useUserStore((state) => !!state.userId) ? getCharacterAuth : getCharacterPublic;
  const { data, error, isValidating, mutate } = useSWR(
    `/character/public?character_id=${characterId}&&nsfw=true&&language_code=${language}`,
    () => getCharacter(characterId, true, language),
    { revalidateOnFocus: false, keepPreviousData: true },
  );

  useEffect(() => {
    if (!data?.character?.nickname) return;
    const { setChatPreloadData, setCharacterPublicData } = getChatPreloadCache(characterId).getState();
    setChatPreloadData({
      ...profileOfCharacter(data),
      ...richTextsOf(data),
      contentType: data.character.content_type ?? ContentType.Html,
    });
    setCharacterPublicData(publicDataOf(data));
  }, [characterId, data]);

  const record = data?.character?.nickname ? data : undefined;
  const failure = record || isValidating ? undefined : (error ?? (data && new Error('No character data')));
  return { record, failure, retry: () => void mutate() };
}
