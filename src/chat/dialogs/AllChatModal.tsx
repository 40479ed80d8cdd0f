import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import { useChatHistoryMutate } from '#/chat/core/useChatHistory';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { useIsCurrentChat } from '#/chat/input/useIsCurrentChat';
import { LiveStudioModal } from '#/chat/settings/liveStudio/LiveStudioModal';
import { MessageSelection } from '#/chat/sharing/MessageSelection';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { endSelection } from '#/chatdata/state/selection';
import { useChatKey } from '#/chatdata/state/useChatKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useModule } from '#/lib/useModule';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { RelationshipOverlays } from '#/relationship/RelationshipOverlays';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { FirstPlayVoiceModal } from '#/voice/FirstPlayVoiceModal';
import { ChatDialog } from './ChatDialog';
import { GemNotices } from './GemNotices';
import { MessageEditModal } from './MessageEditModal';

/** The dialogs of a chat. Whoever sets their flags in the chat modal store opens them. */
export function AllChatModal() {
  const characterId = useChatKey();
  const { isStory, color } = useStore(
    getChatPreloadCache(characterId),
    useShallow((state) => ({ isStory: state.isStory, color: state.imgPrimaryColor ?? '' })),
  );
  const { mutate } = useChatHistoryMutate(characterId, isStory);
  const reload = () => void mutate().catch(() => {});

  // Another device may have opened another conversation, whose messages have the same numbers.
  const isCurrent = useIsCurrentChat(characterId);
  const isAsking = useChatModalStore(
    (state) =>
      isCurrent && (state.backtrackModalOpen || state.saveAndRestartModalOpen || state.editModalOpen),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each question
  useEffect(() => {
    if (isAsking) reload();
  }, [isAsking]);

  useEffect(() => (isCurrent ? endQuestions : undefined), [isCurrent]);
  if (!isCurrent) return null;
  return (
    <>
      <BacktrackDialog characterId={characterId} isStory={isStory} color={color} />
      <StartFromHereDialog characterId={characterId} isStory={isStory} color={color} />
      <LiveStudioModal characterId={characterId} primaryColor={color} />
      <MessageEditModal mutate={reload} />
      <RelationshipOverlays characterId={characterId} isStory={isStory} refreshChatHistory={mutate} />
      <MessageSelection chatKey={characterId} />
      <FirstPlayVoiceModal />
      <GemNotices characterId={characterId} />
      <LuckyEggNotice />
    </>
  );
}

/** Messages are known by their number: what was asked about one chat must not be answered in the next. */
function endQuestions(): void {
  endSelection();
  useChatModalStore.getState().closeQuestions();
}

interface DialogProps {
  characterId: string;
  isStory: boolean;
  color: string;
}

function BacktrackDialog({ characterId, isStory, color }: DialogProps) {
  const { t } = useTranslation();
  const { handleBacktrack } = useChatWindow(characterId, isStory);
  const open = useChatModalStore((state) => state.backtrackModalOpen);
  const { closeBacktrackModal } = useChatModalStore.getState();

  async function backtrack() {
    const { backtrackTargetMsgId: target } = useChatModalStore.getState();
    closeBacktrackModal();
    if (target) await handleBacktrack(target);
  }

  return (
    <ChatDialog
      open={open}
      primaryColor={color}
      content={t(
        'After backtracking, the content after the message will be cleared. Please confirm if you want to proceed',
      )}
      okBtnText={t('Confirm')}
      onConfirm={backtrack}
      onCancel={closeBacktrackModal}
      onClose={closeBacktrackModal}
    />
  );
}

function StartFromHereDialog({ characterId, isStory, color }: DialogProps) {
  const { t } = useTranslation();
  const { handleStartFromMessage } = useChatWindow(characterId, isStory);
  const open = useChatModalStore((state) => state.saveAndRestartModalOpen);
  const [isStarting, startOnce] = useOneAtATime();
  const { closeSaveAndRestartModal } = useChatModalStore.getState();

  /** Once begun it can't be called off: the dialog stays until the new chat is there. */
  const close = () => {
    if (!isStarting) closeSaveAndRestartModal();
  };

  const start = () =>
    startOnce(async (isAwaited) => {
      await handleStartFromMessage(false);
      if (isAwaited()) closeSaveAndRestartModal();
    });

  return (
    <ChatDialog
      open={open}
      primaryColor={color}
      content={t('Start a new chat from here? Your current chat will be saved.')}
      second_content={t('Your Relationship Level will reset to the beginning in the new chat.')}
      okBtnText={t('Start from here')}
      loading={isStarting}
      onConfirm={start}
      onCancel={close}
      onClose={close}
    />
  );
}

const loadLuckyEggNotice = () => import('#/campaigns/easter/LuckyEasterEggNotEnoughModal');

function LuckyEggNotice() {
  const open = useChatModalStore((state) => state.luckyEasterEggNotEnoughModalOpen);
  const notice = useModule(open, loadLuckyEggNotice);
  const close = () => useChatModalStore.getState().setLuckyEasterEggNotEnoughModalOpen(false);
  return notice && <notice.LuckyEasterEggNotEnoughModal open={open} onClose={close} />;
}
