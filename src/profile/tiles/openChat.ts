import { profileOfCharacter } from '#/chatdata/state/chatProfiles';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { toChatPage } from '#/chatdata/state/toChatPage';
import type { StackNavigation } from '#/navigation/routeTypes';
import { hasHtmlChat } from '#/net/characterKinds';
import type { ProfileCharacter, ProfileStory } from '#/profile/types';

/** A tile tells the chat what it knows, so that the chat has something to show at once. */

type Navigation = Pick<StackNavigation, 'navigate'>;

const enter = (navigation: Navigation, id: string, isHtml: boolean, characterType?: number) =>
  toChatPage(navigation, id, isHtml, undefined, undefined, characterType, undefined, undefined, 'profile');

export function openCharacterChat(navigation: Navigation, character: ProfileCharacter): void {
  const { character_id, character_type, show_background } = character;
  const known = getChatPreloadCache(character_id).getState();
  known.setChatPreloadData({
    ...profileOfCharacter({ character, greeting_video: character.greeting_video }),
    // Only the lists of somebody's works tell it.
    public_background:
      show_background === undefined ? known.public_background : show_background ? character.background : '',
    isPartial: known.isPartial || !known.nickname,
  });
  enter(navigation, character_id, hasHtmlChat(character), character_type);
}

export function openStoryChat(navigation: Navigation, story: ProfileStory): void {
  const { story_id, nsfw, is_public, lang, min_context_length } = story;
  getChatPreloadCache(story_id)
    .getState()
    .setChatPreloadData({ isStory: true, characterId: story_id, nsfw, is_public, lang, min_context_length });
  enter(navigation, story_id, false);
}
