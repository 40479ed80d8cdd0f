import { profileOfCharacter, profileOfStory } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18n } from '#/i18n/i18n';
import { getCharacterAuth, getStoryPublic } from '#/net/catalogueApi';

/** Fetches who a chat is with, in the app's language. */
export async function loadChatProfile(chatKey: string, isStory: boolean): Promise<void> {
  const profile = isStory
    ? profileOfStory((await getStoryPublic(chatKey, i18n.language)).story)
    : profileOfCharacter(await getCharacterAuth(chatKey, true, i18n.language));
  getChatPreloadCache(chatKey)
    .getState()
    .setChatPreloadData({ ...profile, isPartial: false });
}
