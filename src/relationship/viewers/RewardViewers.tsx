import { useNavigation } from '@react-navigation/native';
import { useTranslation } from '#/i18n/useTranslation';
import { GeneralMediaViewer } from '#/media/viewers/GeneralMediaViewer';
import { useCharRelationshipStats } from '#/relationship/useCharRelationshipStats';
import { useChatModalStore } from '#/stores/useChatModalStore';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { LetterAndMemoryModal } from './LetterAndMemoryModal';
import { MonologueAndEventsModal } from './MonologueAndEventsModal';
import { RelationshipVideoViewer } from './RelationshipVideoViewer';

/** A viewer for each flag that is set. Another reward gets a new viewer, which begins from nothing. */
export function RewardViewers({ characterId }: { characterId: string }) {
  const { instanceId } = useCharRelationshipStats(characterId);
  const store = useChatModalStore();
  return (
    <>
      {store.letterModalOpen && (
        <LetterAndMemoryModal
          key={store.letterModalRewardCode}
          messageType={store.letterModalType}
          characterId={characterId}
          rewardCode={store.letterModalRewardCode ?? ''}
          instanceId={store.letterModalInstanceId || instanceId}
          isMystery={store.letterModalIsMystery}
          onClose={() => store.setLetterModalOpen(false)}
        />
      )}
      {store.monologueModalOpen && (
        <MonologueAndEventsModal
          key={store.monologueModalRewardCode}
          type={store.monologueModalType}
          characterId={characterId}
          rewardCode={store.monologueModalRewardCode ?? ''}
          instanceId={store.monologueModalInstanceId || instanceId}
          isMystery={store.monologueModalIsMystery}
          onClose={() => store.setMonologueModalOpen(false)}
        />
      )}
      {store.generalMediaViewerOpen && (
        <GeneralMediaViewer
          visible
          mediaUrl={store.generalMediaViewerUrl}
          title={store.generalMediaViewerTitle}
          isMystery={store.generalMediaViewerIsMystery}
          errorConfig={store.generalMediaViewerErrorConfig}
          onClose={() => store.setGeneralMediaViewerOpen(false, '', '')}
        />
      )}
      {store.relationshipVideoViewerOpen && (
        <RelationshipVideoViewer
          key={store.relationshipVideoViewerRewardCode}
          mediaUrl={store.relationshipVideoViewerUrl}
          title={store.relationshipVideoViewerTitle}
          characterId={store.relationshipVideoViewerCharacterId || characterId}
          rewardCode={store.relationshipVideoViewerRewardCode ?? ''}
          instanceId={store.relationshipVideoViewerInstanceId || instanceId}
          errorConfig={store.relationshipVideoViewerErrorConfig}
          onClose={() => store.setRelationshipVideoViewerOpen(false, '', '')}
        />
      )}
      {store.noRoleCardModalOpen && (
        <NoRoleCardNotice characterId={characterId} onClose={() => store.setNoRoleCardModalOpen(false)} />
      )}
    </>
  );
}

function NoRoleCardNotice({ characterId, onClose }: { characterId: string; onClose: () => void }) {
  const { t } = useTranslation();
  const navigation = useNavigation();

  function makeRoleCard() {
    onClose();
    setTimeout(() =>
      navigation.navigate('ProfileStack', {
        screen: 'EditRoleCard',
        params: { applyToCharacter: characterId },
      }),
    );
  }

  return (
    <CommonNoticeModal
      open
      title={t('Notice')}
      description={t(
        'Your role card is missing or incomplete! Please upload a role card with a photo to complete this task.',
      )}
      confirmButtonText={t('Upload Now!')}
      onConfirm={makeRoleCard}
      onClose={onClose}
    />
  );
}
