import { useNavigation } from '@react-navigation/native';
import ListChecks from 'lucide-react-native/icons/list-checks';
import Trash from 'lucide-react-native/icons/trash-2';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { useTranslation } from '#/i18n/useTranslation';
import { batchUnfollowCharacters } from '#/profile/profileApi';
import { openCharacterChat } from '#/profile/tiles/openChat';
import { TileFrame } from '#/profile/tiles/TileFrame';
import { MenuButton } from '#/profile/tiles/TileMenu';
import { useTile } from '#/profile/tiles/useTile';
import type { ProfileCharacter } from '#/profile/types';
import { IconButton } from '#/ui/controls/IconButton';
import { WexlyCheckBox } from '#/ui/controls/WexlyCheckBox';
import { MatureBadge } from '#/ui/icons/cardBadges';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { isUnavailable, tellFailedRemoval } from './favoriteRules';
import { UnavailableNotice, UnfavoriteConfirmModal } from './UnfavoriteConfirmModal';

interface Props {
  character: ProfileCharacter;
  /** Absent outside batch mode. */
  isSelected?: boolean;
  onToggleSelection: () => void;
  onEnterBatchMode: () => void;
}

export function FavoriteCharacterCard({ character, isSelected, onToggleSelection, onEnterBatchMode }: Props) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { character_id, creator_id: creatorId, nickname, nsfw = false } = character;
  const tile = useTile(`favorite ${character_id}`);
  const showsMature = useConfigPersistStore((state) => state.nsfw);
  const isBatchMode = isSelected !== undefined;

  async function open() {
    const isGone = await isUnavailable(character);
    if (!navigation.isFocused()) return;
    if (isGone) return tile.openDialog('notice');
    openCharacterChat(navigation, character);
    sendEvent('character_page_click', {
      scene: 'profile',
      characterId: character_id,
      creatorId,
      nsfw,
      isStory: false,
    });
  }

  function onRemoved() {
    tile.closeDialog();
    tile.closeMenu();
  }

  const dialog = (failure: string) => ({
    loading: tile.isBusy,
    onClose: tile.closeDialog,
    onConfirm: () =>
      tile.whileBusy(() =>
        batchUnfollowCharacters([character_id]).then(onRemoved, (error) => tellFailedRemoval(failure, error)),
      ),
  });

  function enterBatchMode() {
    tile.closeMenu();
    onEnterBatchMode();
  }

  return (
    <TileFrame
      record={character}
      name={maskTextWithPlatform(nickname)}
      count={character.total_messages}
      veil={nsfw && !showsMature && colors.scrimDense}
      badges={nsfw && <MatureBadge width={36} height={20} />}
      hasMenu={!isBatchMode}
      isChecked={isSelected}
      onPress={isBatchMode ? onToggleSelection : () => tile.whileBusy(open)}
    >
      {isBatchMode && <WexlyCheckBox checked={isSelected} size={22} style={styles.check} />}
      {!isBatchMode && !tile.isMenuOpen && <MenuButton tile={tile} />}
      {!isBatchMode && tile.isMenuOpen && (
        <View style={styles.menu}>
          <IconButton icon={Trash} label={t('Delete')} size={28} onPress={() => tile.openDialog('delete')} />
          <IconButton icon={ListChecks} label={t('Batch edit')} size={28} onPress={enterBatchMode} />
          <IconButton icon={X} label={t('Close')} size={28} onPress={tile.closeMenu} />
        </View>
      )}
      {tile.dialog === 'delete' && (
        <UnfavoriteConfirmModal characterName={nickname} {...dialog('Unfavorite error:')} />
      )}
      {tile.dialog === 'notice' && (
        <UnavailableNotice {...dialog('Failed to unfavorite invalid character:')} />
      )}
    </TileFrame>
  );
}

const styles = StyleSheet.create({
  check: {
    position: 'absolute',
    top: 8,
    right: 8,
    borderRadius: 11,
    backgroundColor: colors.shade,
    pointerEvents: 'none',
  },
  menu: {
    position: 'absolute',
    right: 2,
    bottom: 4,
    gap: 12,
    paddingVertical: 6,
    paddingHorizontal: 4,
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
});
