import { useNavigation } from '@react-navigation/native';
import { openCharacterEditor } from '#/create/openEditor';
import type { ProfileCharacter } from '#/profile/types';
import { openCharacterChat } from './openChat';
import type { Reload } from './pinAction';
import { WorkTile } from './WorkTile';

interface Props {
  character: ProfileCharacter;
  isSelf: boolean;
  refresh: Reload;
}

export function CharacterGridItem({ character, ...tile }: Props) {
  const navigation = useNavigation();
  const characterId = character.character_id;
  return (
    <WorkTile
      {...tile}
      id={characterId}
      name={character.nickname}
      work={character}
      isStory={false}
      onChat={() => openCharacterChat(navigation, character)}
      onEdit={() => openCharacterEditor(navigation, character)}
    />
  );
}
