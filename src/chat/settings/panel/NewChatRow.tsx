import { useState } from 'react';
import { useChatHistoryMutate } from '#/chat/core/useChatHistory';
import { useChatWindow } from '#/chat/core/useChatWindow';
import { startSelection } from '#/chatdata/state/selection';
import { useTranslation } from '#/i18n/useTranslation';
import { WexlyCell } from '#/ui/controls/WexlyCell';
import CommonNoticeModal from '#/ui/overlays/CommonNoticeModal';
import { textStyles } from '#/ui/theme/textStyles';

/** Puts the conversation among the saved ones, and begins another. */
export function NewChatRow({ characterId, onClose }: { characterId: string; onClose: () => void }) {
  const { t } = useTranslation();
  const { handleStartFromMessage } = useChatWindow(characterId, false);
  const { mutate } = useChatHistoryMutate(characterId);
  const [step, setStep] = useState<'asking' | 'starting'>();

  async function onStartOver() {
    if (step !== 'asking') return;
    setStep('starting');
    await handleStartFromMessage(true);
    setStep(undefined);
    mutate().catch(() => {});
    onClose();
  }

  function handleStartFromAMessage() {
    if (step !== 'asking') return;
    startSelection('startmsg');
    setStep(undefined);
    onClose();
  }

  return (
    <>
      <WexlyCell isLink title={t('Save and Start New Chat')} onPress={() => setStep('asking')} />
      <CommonNoticeModal
        open={!!step}
        description={t(
          'Your current chat will be saved in Saved Chats. Choose where to start for the new chat.',
        )}
        second_description={t('Your Relationship Level will reset to the beginning in the new chat.')}
        descriptionStyle={textStyles.label}
        showActionButton
        actionBtnStyle="primary"
        actionButtonText={t('Start Over')}
        onAction={onStartOver}
        confirmButtonText={t('Start from a message')}
        onConfirm={handleStartFromAMessage}
        loading={step === 'starting'}
        onClose={() => step === 'asking' && setStep(undefined)}
      />
    </>
  );
}
