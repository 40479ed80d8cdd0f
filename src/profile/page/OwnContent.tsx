import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { sortRoleCardsWithDefaultFirst } from '#/character/roleCard/defaultRoleCard';
import { RoleCard } from '#/character/roleCard/RoleCard';
import { useRoleCard } from '#/character/roleCard/useRoleCard';
import { useTranslation } from '#/i18n/useTranslation';
import { CharacterGridEmpty } from '#/profile/CharacterGridEmpty';
import { createdItemId } from '#/profile/createdItems';
import { BatchBar } from '#/profile/favorites/BatchBar';
import { FavoriteCharacterCard } from '#/profile/favorites/FavoriteCharacterCard';
import { useBatchMode } from '#/profile/favorites/useBatchMode';
import { FollowInfo } from '#/profile/header/FollowInfo';
import { ProfileHeader } from '#/profile/header/ProfileHeader';
import { RenderBio } from '#/profile/header/RenderBio';
import { useCreatedList } from '#/profile/lists/useCreatedList';
import { useProfileFavorites, useProfileLiked } from '#/profile/lists/useKeptCharacters';
import { useProfileMemories } from '#/profile/lists/useProfileMemories';
import { MemoryDialogs, useMemoryActions } from '#/profile/memories/MemoryDialogs';
import { PlotItem } from '#/profile/memories/PlotItem';
import { CharacterGridItem } from '#/profile/tiles/CharacterGridItem';
import { CreatedTile } from '#/profile/tiles/CreatedTile';
import type { ProfileCharacter } from '#/profile/types';
import { useProfile } from '#/profile/useProfile';
import { Unreachable } from '#/ui/loading/Unreachable';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import { FLOATING_TAB_BAR_HEIGHT } from '#/ui/theme/tabBarMetrics';
import { textStyles } from '#/ui/theme/textStyles';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { UserProfileGems } from '#/wallet/balance/UserProfileGems';
import { CharacterGrid } from './CharacterGrid';
import { type ProfileTab, ProfileTabs } from './ProfileTabs';
import { type Row, TilePlaceholders, tileRows } from './rows';
import type { PageScrolling } from './scrolling';

const idOf = ({ character_id }: ProfileCharacter) => character_id;

/** The signed-in user's profile, with its five tabs. */
export function OwnContent({ onEdit, ...scrolling }: PageScrolling & { onEdit: () => void }) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const isFocused = useScreenFocus();
  const { userId, bio, reload: reloadProfile } = useProfile();
  const [tab, setTab] = useState<ProfileTab>('story');

  const { createdList, isCreatedLoading, hasCreatedFailed, createdMutate, loadMoreCreated } =
    useCreatedList();
  const { memoryDataList, isMemoryLoading, hasMemoryFailed, memoIsValidating, memoMutate, loadMoreMemory } =
    useProfileMemories();
  const { roleCardList, isRoleCardLoading, hasRoleCardFailed, roleCardMutate, loadMoreRoleCard } =
    useRoleCard();
  const favorites = useProfileFavorites();
  const likes = useProfileLiked();
  const memoryActions = useMemoryActions();
  const batch = useBatchMode(isFocused && tab === 'favorite');

  // Things are made and edited on other screens, and their reviews end meanwhile.
  const catchUp = useEffectEvent(() => Promise.all([createdMutate(), roleCardMutate(), memoMutate()]));
  useEffect(() => {
    if (isFocused) void catchUp();
  }, [isFocused]);

  const tabs: Record<
    ProfileTab,
    { rows: () => Row[]; isLoading: boolean; hasFailed: boolean; loadMore: () => void }
  > = {
    story: {
      rows: () =>
        tileRows(createdList, createdItemId, (item) => (
          <CreatedTile item={item} isSelf refresh={createdMutate} />
        )),
      isLoading: isCreatedLoading,
      hasFailed: hasCreatedFailed,
      loadMore: loadMoreCreated,
    },
    memory: {
      rows: () =>
        memoryDataList.map((entry) => ({
          key: entry.plot.plot_id,
          type: 'memory',
          content: (
            <PlotItem
              key={entry.plot.plot_id}
              entry={entry}
              onMenuOpen={() => memoryActions.openMenu(entry)}
              onEditClick={() => memoryActions.edit(entry)}
            />
          ),
        })),
      isLoading: isMemoryLoading,
      hasFailed: hasMemoryFailed,
      loadMore: loadMoreMemory,
    },
    roleCard: {
      rows: () =>
        sortRoleCardsWithDefaultFirst(roleCardList).map((card) => ({
          key: card.profile_card_id ?? '',
          type: 'roleCard',
          content: <RoleCard character={card} />,
        })),
      isLoading: isRoleCardLoading,
      hasFailed: hasRoleCardFailed,
      loadMore: loadMoreRoleCard,
    },
    favorite: {
      rows: () =>
        tileRows(favorites.list, idOf, (character) => (
          <FavoriteCharacterCard
            character={character}
            isSelected={batch.selection?.includes(idOf(character))}
            onToggleSelection={() => batch.toggle(idOf(character))}
            onEnterBatchMode={batch.enter}
          />
        )),
      isLoading: favorites.isLoading,
      hasFailed: favorites.hasFailed,
      loadMore: favorites.loadMore,
    },
    like: {
      rows: () =>
        tileRows(likes.list, idOf, (character) => (
          <CharacterGridItem character={character} isSelf={false} refresh={likes.reload} />
        )),
      isLoading: likes.isLoading,
      hasFailed: likes.hasFailed,
      loadMore: likes.loadMore,
    },
  };

  const reloads = [reloadProfile, createdMutate, memoMutate, roleCardMutate, favorites.reload, likes.reload];
  const reloadAll = () => Promise.allSettled(reloads.map((reload) => reload()));

  return (
    <>
      <CharacterGrid
        {...scrolling}
        header={
          <>
            <ProfileHeader userId={userId} headerOffset={scrolling.headerOffset} onEdit={onEdit} />
            <FollowInfo userId={userId} />
            <RenderBio bio={bio ?? ''} onEdit={onEdit} />
            <View style={styles.wallet}>{!!userId && <UserProfileGems />}</View>
          </>
        }
        tab={tab}
        tabs={<ProfileTabs selected={tab} onSelect={setTab} />}
        rows={tabs[tab].rows()}
        empty={
          tabs[tab].isLoading ? (
            <TilePlaceholders />
          ) : tabs[tab].hasFailed ? (
            <Unreachable onRetry={reloadAll} style={styles.failure} />
          ) : (
            <CharacterGridEmpty type={tab} />
          )
        }
        footer={
          // It keeps its place: the list takes any other length for another end, and would ask on and on after a failure.
          tab === 'memory' ? (
            <Text style={styles.loading}>{memoIsValidating ? `${t('Loading')}...` : ' '}</Text>
          ) : null
        }
        endSpace={bottom + FLOATING_TAB_BAR_HEIGHT}
        onEndReached={tabs[tab].loadMore}
        onRefresh={reloadAll}
      />
      <MemoryDialogs actions={memoryActions} reload={memoMutate} />
      {batch.selection && <BatchBar selection={batch.selection} onExit={batch.exit} />}
    </>
  );
}

const styles = ScaledSheet.create({
  failure: { paddingTop: 32 },
  wallet: { paddingHorizontal: 12, paddingBottom: 6 },
  loading: { ...textStyles.caption, padding: 16, textAlign: 'center' },
});
