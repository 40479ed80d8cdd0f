import { useNavigation } from '@react-navigation/native';
import { openStoryEditor } from '#/create/openEditor';
import type { ProfileStory } from '#/profile/types';
import { openStoryChat } from './openChat';
import type { Reload } from './pinAction';
import { WorkTile } from './WorkTile';

interface Props {
  story: ProfileStory;
  isSelf: boolean;
  refresh: Reload;
}

export function StoryItem({ story, ...tile }: Props) {
  const navigation = useNavigation();
  return (
    <WorkTile
      {...tile}
      id={story.story_id}
      name={story.title}
      work={story}
      isStory
      onChat={() => openStoryChat(navigation, story)}
      onEdit={() => openStoryEditor(navigation, story)}
    />
  );
}
