import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { sendEvent } from '#/analytics/sendEvent';
import { useChatStore } from '#/chatdata/state/useChatStore';
import { useTranslation } from '#/i18n/useTranslation';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { Section } from '#/wallet/earning/Section';
import { useChatsForTasks } from '#/wallet/earning/useChatsForTasks';
import { useCollectedChannels } from '#/wallet/earning/useCollectedChannels';
import type { RoleCardVideoActivityInfo } from '#/wallet/types';
import {
  useCoinMission,
  useCommentMission,
  useDownloadMission,
  useVideoMission,
  useWidgetMission,
} from './bonusMissions';
import { CommentGuideModal } from './CommentGuideModal';
import { type Mission, MissionBonus } from './MissionBonus';

export function BonusMission() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const channels = useCollectedChannels();
  const chats = useChatsForTasks();
  const [dialog, setDialog] = useState<'noRoleCard' | 'noChat' | 'commentGuide'>();
  const close = () => setDialog(undefined);
  // What is claimed during a visit keeps its row until the next one.
  const [claimedHere, setClaimedHere] = useState<string[]>([]);

  function generateVideo({ has_role_card_with_pic, latest_cid }: RoleCardVideoActivityInfo) {
    if (!has_role_card_with_pic) setDialog('noRoleCard');
    else if (!latest_cid || latest_cid === '0') setDialog('noChat');
    else chats.open(chats.firstInText);
  }

  function createRoleCard() {
    close();
    navigation.navigate('ProfileStack', { screen: 'EditRoleCard', params: {} });
  }

  function explainComments() {
    sendEvent('task_write_comment_popup_exposure');
    setDialog('commentGuide');
  }

  function writeComment() {
    close();
    sendEvent('task_write_comment_popup_click');
    if (chats.firstInText) {
      const { setDrawerType, setDrawerOpen, setCommentHighlight } = useChatStore.getState();
      setDrawerType('profile');
      setDrawerOpen(true);
      setCommentHighlight(true);
    }
    chats.open(chats.firstInText);
  }

  const missions = [
    useDownloadMission(channels),
    useVideoMission(generateVideo),
    useWidgetMission(channels),
    useCoinMission(),
    useCommentMission(explainComments),
  ].filter(
    (mission): mission is Mission => !!mission && (!mission.isClaimed || claimedHere.includes(mission.id)),
  );

  if (missions.length === 0) return null;
  return (
    <Section title={t('Bonus Missions')}>
      {missions.map((mission) => (
        <MissionBonus
          key={mission.id}
          mission={mission}
          quest="bonus_mission"
          onClaiming={() => setClaimedHere([...claimedHere, mission.id])}
        />
      ))}
      <CommonNoticeModal
        open={dialog === 'noRoleCard'}
        onClose={close}
        title={t('Notice')}
        description={t(
          'Your role card is missing or incomplete! Please upload a role card with a photo to complete this task.',
        )}
        confirmButtonText={t('Upload Now!')}
        onConfirm={createRoleCard}
      />
      <CommonNoticeModal
        open={dialog === 'noChat'}
        onClose={close}
        title={t('Notice')}
        description={t(
          'Use a role card with an image to start chatting. After generating a video, come back to claim your gem reward.',
        )}
        confirmButtonText={t('Got it!')}
      />
      <CommentGuideModal open={dialog === 'commentGuide'} onClose={close} onWriteComment={writeComment} />
    </Section>
  );
}
