import Pencil from 'lucide-react-native/icons/pencil';
import Share from 'lucide-react-native/icons/share-2';
import Trash from 'lucide-react-native/icons/trash-2';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { sendEvent } from '#/analytics/sendEvent';
import { deleteCharacter, deleteStory } from '#/create/createApi';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useModule } from '#/lib/useModule';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { getCharacterAppeal, getStoryAppeal } from '#/net/catalogueApi';
import { isMulti } from '#/net/characterKinds';
import { logFailure } from '#/net/logFailure';
import type { ProfileCharacter, ProfileStory } from '#/profile/types';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { maskTextWithPlatform } from '#/ui/text/maskText';
import { colors } from '#/ui/theme/colors';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import { pinAction, type Reload } from './pinAction';
import { ReviewNotice } from './ReviewNotice';
import { canShare, isFlagged } from './review';
import { TileFrame } from './TileFrame';
import { TileMenu } from './TileMenu';
import { type Tile, useTile } from './useTile';
import { WorkBadges } from './WorkBadges';

interface Props {
  id: string;
  name: string;
  work: ProfileCharacter | ProfileStory;
  isStory: boolean;
  /** The viewer made it. */
  isSelf: boolean;
  refresh: Reload;
  onChat: () => void;
  onEdit: () => void;
}

/** The tile of a character or a story, with all that its owner can do there. */
export function WorkTile(props: Props) {
  const { id, name, work, isStory, isSelf, refresh, onChat, onEdit } = props;
  const { t } = useTranslation();
  const type = isStory ? 'story' : 'character';
  const tile = useTile(`${type} ${id}`);
  const showsMature = useConfigPersistStore((state) => state.nsfw);
  const isVeiled = isFlagged(work) || (!!work.nsfw && !showsMature);

  function open() {
    if (isFlagged(work)) return tile.openDialog('notice');
    onChat();
    sendEvent('character_page_click', {
      scene: isSelf ? 'profile' : 'creator',
      characterId: id,
      creatorId: work.creator_id,
      nsfw: !!work.nsfw,
      isStory,
    });
  }

  const share = {
    label: t('Share'),
    icon: Share,
    disabled: !canShare(work),
    run: () => tile.openDialog('share'),
  };
  const pinId = ('title' in work && work.item_id) || id;

  return (
    <TileFrame
      record={work}
      name={maskTextWithPlatform(name)}
      wrapsName={isStory}
      count={work.total_messages}
      veil={isVeiled && (isStory ? colors.scrimDense : colors.scrim)}
      badges={
        <WorkBadges work={work} isSelf={isSelf} hasCast={'title' in work || isMulti(work.character_type)} />
      }
      isPinned={work.is_pinned}
      hasMenu={isSelf}
      onPress={open}
    >
      {isSelf && (
        <TileMenu
          key={id}
          tile={tile}
          actions={[
            { label: t('Edit'), icon: Pencil, run: onEdit },
            ...(work.is_public ? [share] : []),
            { label: t('Delete'), icon: Trash, run: () => tile.openDialog('delete') },
            pinAction(tile, { id: pinId, type, isPinned: work.is_pinned }, refresh),
          ]}
        />
      )}
      {tile.dialog && <Dialogs {...props} tile={tile} />}
    </TileFrame>
  );
}

const loadShareSheet = () => import('#/character/ShareCharacter');

function Dialogs({ tile, id, name, work, isStory, isSelf, refresh, onEdit }: Props & { tile: Tile }) {
  const { t } = useTranslation();
  const { dialog, closeDialog } = tile;
  const sheet = useModule(dialog === 'share', loadShareSheet);
  const [, start] = useOneAtATime(dialog);

  function edit() {
    closeDialog();
    onEdit();
  }

  async function requestReview(isAwaited: () => boolean) {
    await (isStory ? getStoryAppeal : getCharacterAppeal)(id);
    if (isAwaited()) closeDialog();
    showToast({ type: 'success', text2: t('Your request for review has been submitted successfully.') });
    await refresh();
  }
  const appeal = () =>
    start((isAwaited) =>
      requestReview(isAwaited).catch((error) => logFailure('Error submitting appeal:', error)),
    );

  async function remove() {
    closeDialog();
    try {
      await (isStory ? deleteStory : deleteCharacter)(id);
      if (!isStory) sendEvent('delete_character', { characterId: id });
    } catch (error) {
      toastFailure(error, i18nKey('Delete failed'));
    }
    await refresh();
  }

  if (dialog === 'notice') {
    return (
      <ReviewNotice work={work} onClose={closeDialog} {...(isSelf && { onEdit: edit, onAppeal: appeal })} />
    );
  }
  if (dialog === 'delete') {
    return (
      <WexlyModal
        open
        title={isStory ? i18nKey('Delete This Multi-character?') : i18nKey('Delete This Character?')}
        content={t('This action is permanent and cannot be reversed.')}
        okBtnText={t('Delete')}
        onCancel={closeDialog}
        onConfirm={remove}
      />
    );
  }
  return (
    sheet && (
      <sheet.ShareCharacter
        visible
        onClose={closeDialog}
        character_id={id}
        nickname={name}
        image_url={work.image_url}
        face_url={work.face_url}
        isStory={isStory}
        contentType={'title' in work ? undefined : work.content_type}
      />
    )
  );
}
