import type { CreateStackParamList } from '#/navigation/routeTypes';
import { PageStack, type Pages } from './PageStack';
import { placeholder } from './PlaceholderScreen';

const pages: Pages<CreateStackParamList> = {
  Create: placeholder,
  CreateAvatar: placeholder,
  EditVoice: placeholder,
  Generate: placeholder,
  DraftBox: placeholder,
  ProfileDetail: placeholder,
  Preview: placeholder,
  CreateStory: placeholder,
  CreateStoryCharacter: placeholder,
  CreateStoryUser: placeholder,
};

export const CreateStackNavigator = () => <PageStack pages={pages} />;
