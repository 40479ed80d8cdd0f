import { profileOfCharacter, profileOfStory, publicDataOf, richTextsOf } from '#/chatdata/state/chatProfiles';
import { type ChatProfile, getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { recordsOf } from '#/lib/shapes';
import { getCharacterAuth, getStoryPublic } from '#/net/catalogueApi';
import { isMulti } from '#/net/characterKinds';
import type { CharacterDetail, CharacterInfo } from '#/net/types';

/** A character's detail, or a story's in the same shape, with what a chat keeps of it. */
export interface LoadedProfile extends CharacterDetail {
  record: Partial<ChatProfile>;
  cast: CharacterInfo[];
}

export async function fetchProfile(id: string, isStory: boolean, language: string): Promise<LoadedProfile> {
  if (isStory) {
    const detail = await getStoryPublic(id, language);
    return {
      ...detail,
      record: { ...profileOfStory(detail.story), gender: 'other' },
      cast: recordsOf(detail.character_list, 'character_id'),
    };
  }
  const detail = await getCharacterAuth(id, true, language);
  const { character, role_characters } = detail;
  return {
    ...detail,
    record: { ...profileOfCharacter(detail), ...richTextsOf(detail) },
    cast: isMulti(character.character_type)
      ? recordsOf(role_characters as CharacterInfo[], 'character_id')
      : [],
  };
}

/** Writes into the record that the profile shares with the chat. An open chat keeps the texts that it shows. */
export function keepProfile(id: string, profile: LoadedProfile): void {
  const { record } = profile;
  const kept = getChatPreloadCache(id).getState();
  const isBeingRead = useChatStore.getState().currentCharacterId === id && !!kept.nickname && !kept.isPartial;
  const { greeting, introduction, public_background, is_translated, lang } = isBeingRead ? kept : record;
  kept.setChatPreloadData({
    ...record,
    greeting,
    introduction,
    public_background,
    is_translated,
    lang,
    isPartial: false,
  });
  kept.setCharacterPublicData({
    ...publicDataOf(profile),
    gender: record.gender,
    voiceParam: record.voiceParam,
  });
}

/** What the cast knows of a member is shown until its own profile has come. A whole record knows more. */
export function seedMember(id: string, character: CharacterInfo): void {
  const { nickname, isPartial, setChatPreloadData } = getChatPreloadCache(id).getState();
  if (!nickname || isPartial) setChatPreloadData({ ...profileOfCharacter({ character }), isPartial: true });
}
