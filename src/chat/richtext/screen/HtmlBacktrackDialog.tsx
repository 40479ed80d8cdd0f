import { failureText, showError } from '#/chat/core/reportFailure';
import { ChatDialog } from '#/chat/dialogs/ChatDialog';
import type { RichtextConversation } from '#/chat/richtext/conversation/RichtextConversation';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';

interface Props {
  conversation: RichtextConversation;
  /** The message to go back to; without one the dialog is closed. */
  target?: string;
  color: string;
  onClose: () => void;
}

/** It stays when the service refuses. */
export function HtmlBacktrackDialog({ conversation, target, color, onClose }: Props) {
  const { t } = useTranslation();
  const [isBusy, start] = useOneAtATime();

  async function backtrack() {
    if (!target) return;
    await conversation.backtrackMessage(target).then(onClose, (error) => {
      console.warn('Backtrack failed:', error);
      showError(failureText(error));
    });
  }

  const close = () => isBusy || onClose();
  return (
    <ChatDialog
      open={!!target}
      primaryColor={color}
      content={t(
        'After backtracking, the content after the message will be cleared. Please confirm if you want to proceed',
      )}
      okBtnText={t('Confirm')}
      loading={isBusy}
      onConfirm={() => start(backtrack)}
      onCancel={close}
      onClose={close}
    />
  );
}
