import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CharacterGridEmpty } from '#/profile/CharacterGridEmpty';
import { createdItemId } from '#/profile/createdItems';
import { FollowInfo } from '#/profile/header/FollowInfo';
import { ProfileHeader } from '#/profile/header/ProfileHeader';
import { UserBio } from '#/profile/header/UserBio';
import { CreatedTile } from '#/profile/tiles/CreatedTile';
import type { CreatedItem } from '#/profile/types';
import { useProfile } from '#/profile/useProfile';
import { Unreachable } from '#/ui/loading/Unreachable';
import { CharacterGrid } from './CharacterGrid';
import { TilePlaceholders, tileRows } from './rows';
import type { PageScrolling } from './scrolling';

/** Somebody else's profile: what they have made, without tabs. */
export function CreatorContent({ userId, ...scrolling }: PageScrolling & { userId: string }) {
  const { bottom } = useSafeAreaInsets();
  const { bio, isDeleted, isLoading, hasListFailed, characterData, creatorCreatedList, refreshList, reload } =
    useProfile(userId);
  const characters = characterData.map(
    (character): CreatedItem => ({ item_type: 'character', item_id: character.character_id, character }),
  );
  // The characters alone would be shuffled when everything comes.
  const items = creatorCreatedList.length || isLoading ? creatorCreatedList : characters;

  return (
    <CharacterGrid
      {...scrolling}
      header={
        <>
          <ProfileHeader userId={userId} headerOffset={scrolling.headerOffset} />
          <FollowInfo userId={userId} />
          {bio?.trim() ? <UserBio key={bio} bio={bio} maxLines={3} /> : null}
        </>
      }
      rows={tileRows(items, createdItemId, (item) => (
        <CreatedTile item={item} isSelf={false} refresh={refreshList} />
      ))}
      empty={
        hasListFailed && !isDeleted ? (
          <Unreachable onRetry={reload} style={{ paddingTop: 32 }} />
        ) : isLoading && !isDeleted ? (
          <TilePlaceholders />
        ) : (
          <CharacterGridEmpty type={isDeleted ? 'deleted' : 'story'} />
        )
      }
      endSpace={bottom}
      onRefresh={isDeleted ? undefined : reload}
    />
  );
}
