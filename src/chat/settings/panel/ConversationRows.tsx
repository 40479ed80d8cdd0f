import { useNavigation } from '@react-navigation/native';
import { useChatKind } from '#/chat/settings/frame/useChatKind';
import { getPinnedMemory } from '#/chatdata/chatApi';
import { startSelection } from '#/chatdata/state/selection';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import type { ChatStackParamList, StackNavigation } from '#/navigation/routeTypes';
import { useUserStore } from '#/stores/useUserStore';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import { showToast } from '#/ui/toasts/showToast';
import { NewChatRow } from './NewChatRow';
import { RelationshipRow } from './RelationshipRow';
import { ResetRow } from './ResetRow';

/** What can be done with the conversation. */
export function ConversationRows({ characterId, onClose }: { characterId: string; onClose: () => void }) {
  const { t } = useTranslation();
  const { navigate, isFocused } = useNavigation<StackNavigation<ChatStackParamList>>();
  const { isStory, isSingle, isRichText, color: imgPrimaryColor } = useChatKind(characterId);
  const mayRelate = useUserStore((state) => state.relationshipSwitch);
  const isOrdinary = !isStory && !isRichText;

  function handleSaveMemories() {
    startSelection('memory');
    onClose();
    useChatStore.getState().setIsSaveMemoryMode(true);
  }

  const handlePinnedMemory = () =>
    getPinnedMemory(characterId).then(
      () => isFocused() && navigate('PinnedMemory', { characterId, imgPrimaryColor }),
      () => showToast({ type: 'error', text2: t('Failed to load pinned memory') }),
    );

  const report = () =>
    navigate('ChatReport', { type: 'character', characterId, isStory: `${isStory}`, isVideo: 'false' });

  return (
    <WexlyCell.Group>
      {isOrdinary && (
        <WexlyCell
          isLink
          title={t('Search Chat History')}
          onPress={() => navigate('ChatMessageSearch', { characterId, isStory })}
        />
      )}
      {isOrdinary && <NewChatRow characterId={characterId} onClose={onClose} />}
      {isOrdinary && (
        <WexlyCell
          isLink
          title={t('View Saved Chats')}
          onPress={() => navigate('SavedChat', { characterId })}
        />
      )}
      <ResetRow characterId={characterId} onClose={onClose} />
      {isOrdinary && <WexlyCell isLink title={t('Save Memories')} onPress={handleSaveMemories} />}
      {!isStory && <WexlyCell isLink title={t('Pinned Memory')} onPress={handlePinnedMemory} />}
      {isSingle && !isRichText && !!mayRelate && <RelationshipRow characterId={characterId} />}
      {!isRichText && (
        <WexlyCell isLink title={t(isStory ? 'Report Multi-character' : 'Report')} onPress={report} />
      )}
    </WexlyCell.Group>
  );
}
