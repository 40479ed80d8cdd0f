import type { NavigationProp } from '@react-navigation/native';
import { fittingFields } from '#/lib/shapes';
import type { RootStackParamList } from '#/navigation/routeTypes';
import { beginEdit, type formFields } from './stores/formStores';
import { toPlotFileFields } from './stores/sharedFields';
import { transformCharacterData } from './stores/transformCharacterData';
import { getCreateStore } from './stores/useCreateStore';
import { getStoryStore } from './stores/useStoryStore';
import type { OwnCharacter, OwnStory } from './types';

/** "Edit" on something of the user's own: fills its form and opens it. */

type Navigation = Pick<NavigationProp<RootStackParamList>, 'navigate'>;

/** A list may be late, or can't be read: what was sent since is newer than a record that says what it said before. */
const isNewerThan = (
  record: object,
  { wasSent, originData }: typeof formFields & { originData?: object },
): boolean => wasSent && JSON.stringify(originData) === JSON.stringify(record);

export function openCharacterEditor(navigation: Navigation, character: OwnCharacter): void {
  beginEdit(`character ${character.character_id}`);
  const form = getCreateStore(true, 'profile').getState();
  if (!isNewerThan(transformCharacterData(character), form)) form.initCharStateUpdate(character);
  navigation.navigate('CreateStack', { screen: 'ProfileDetail', params: { isEdit: '1', from: 'profile' } });
}

export function openStoryEditor(navigation: Navigation, story: OwnStory): void {
  beginEdit(`story ${story.story_id}`);
  const form = getStoryStore(true);
  const originData = {
    ...fittingFields(story, form.getInitialState()),
    is_public: String(!!story.is_public),
    ...toPlotFileFields(story.plot_file),
  };
  if (!isNewerThan(originData, form.getState())) {
    // An earlier edit may have been left without saving.
    form.getState().initStoryState();
    form.setState({ ...originData, originData, lacksCast: true });
    const cover = getCreateStore(true, 'story_image');
    cover.getState().initCharStateCreate();
    cover.setState({
      image: story.image_url,
      imageKey: story.image ?? '',
      gifImage: story.animated_image_url ?? '',
      gifImageKey: story.animated_image ?? '',
    });
    getCreateStore(true, 'story_user_image').getState().initCharStateCreate();
  }
  navigation.navigate('CreateStack', { screen: 'CreateStory', params: { isEdit: '1' } });
}
