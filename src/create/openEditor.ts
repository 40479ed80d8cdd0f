import type { NavigationProp } from '@react-navigation/native';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { beginEdit, fill, keepsWords } from './stores/formStores';
import { getCreateStore } from './stores/useCreateStore';
import { fieldsOfCover, fieldsOfStory, getStoryStore } from './stores/useStoryStore';
import type { OwnCharacter, OwnStory } from './types';

/** "Edit" on something of the user's own: fills its form and opens it. */

type Navigation = Pick<NavigationProp<RootStackParamList>, 'navigate'>;

export function openCharacterEditor(navigation: Navigation, character: OwnCharacter): void {
  beginEdit(`character ${character.character_id}`);
  const form = getCreateStore(true, 'profile');
  if (!keepsWords(form)) form.getState().initCharStateUpdate(character);
  navigation.navigate('CreateStack', { screen: 'ProfileDetail', params: { isEdit: '1', from: 'profile' } });
}

export function openStoryEditor(navigation: Navigation, story: OwnStory): void {
  beginEdit(`story ${story.story_id}`);
  const form = getStoryStore(true);
  if (!keepsWords(form)) {
    fill(form, fieldsOfStory(story));
    fill(getCreateStore(true, 'story_image'), fieldsOfCover(story));
    getCreateStore(true, 'story_user_image').getState().initCharStateCreate();
  }
  navigation.navigate('CreateStack', { screen: 'CreateStory', params: { isEdit: '1' } });
}
