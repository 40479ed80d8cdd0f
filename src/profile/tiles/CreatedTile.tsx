import type { CreatedItem, ProfileCharacter } from '#/profile/types';
import { CharacterGridItem } from './CharacterGridItem';
import { GameGridItem } from './GameGridItem';
import type { Reload } from './pinAction';
import { StoryItem } from './StoryItem';

interface Props {
  item: CreatedItem;
  isSelf: boolean;
  refresh: Reload;
}

/** The fitting tile for something that a user made. */
export function CreatedTile({ item, ...tile }: Props) {
  if (item.story) return <StoryItem story={item.story} {...tile} />;
  if (item.item_type === 'game') return <GameGridItem item={item} {...tile} />;
  return <CharacterGridItem character={item.character ?? (item as ProfileCharacter)} {...tile} />;
}
