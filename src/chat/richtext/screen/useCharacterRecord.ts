import { useEffect } from 'react';
import useSWR from 'swr';
import { profileOfCharacter } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useTranslation } from '#/i18n/useTranslation';
import { getCharacterAuth, getCharacterPublic } from '#/net/catalogueApi';
import { ContentType } from '#/net/characterKinds';
import type { CharacterDetail } from '#/net/types';
import { useUserStore } from '#/stores/useUserStore';

/** The character's texts in HTML, where it has them. */
export const richTextsOf = ({ character, rich_content }: CharacterDetail) => ({
  introduction: rich_content?.tagline || character.introduction || '',
  greeting: rich_content?.greeting_rich_text || character.greeting || '',
  globalCss: rich_content?.optimization_code ?? '',
});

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
    const { character, creator, stats } = data;
    const { setChatPreloadData, setCharacterPublicData } = getChatPreloadCache(characterId).getState();
    setChatPreloadData({
      ...profileOfCharacter(data),
      ...richTextsOf(data),
      contentType: character.content_type ?? ContentType.Html,
    });
    setCharacterPublicData({
      gender: character.gender,
      lang: character.lang,
      voiceParam: character.voice_param,
      badges: character.badges,
      creatorId: character.creator_id,
      creatorAvatar: creator?.avatar_url,
      creatorIsDeleted: creator?.is_deleted,
      creatorName: creator?.nickname,
      totalMessages: stats?.total_messages,
      connectionCount: stats?.connection_count,
      likeCounts: stats?.like_counts,
      fansCount: stats?.fans_count,
    });
  }, [characterId, data]);

  const record = data?.character?.nickname ? data : undefined;
  const failure = record || isValidating ? undefined : (error ?? (data && new Error('No character data')));
  return { record, failure, retry: () => void mutate() };
}
