import { ChatDialog } from '#/chat/dialogs/ChatDialog';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { useChatModalStore } from '#/stores/useChatModalStore';

/** Name the price before a user's first picture, and before the first video. */
export function ChatGenerateConfirmModals() {
  const isAsking = useChatModalStore(
    (state) => state.generateImageConfirmModalOpen || state.generateVideoConfirmModalOpen,
  );
  return useLinger(isAsking, 300) && <Dialogs />;
}

function Dialogs() {
  const { t } = useTranslation();
  const modals = useChatModalStore();
  return (
    <>
      <ChatDialog
        open={modals.generateImageConfirmModalOpen}
        title={i18nKey('Generate an Image')}
        content={t('Generating an image from this message will cost 20 Gems.')}
        okBtnText={t('Generate')}
        primaryColor={modals.generateImageConfirmPrimaryColor}
        onConfirm={modals.confirmGenerateImageConfirmModal}
        onCancel={modals.closeGenerateImageConfirmModal}
        onClose={modals.closeGenerateImageConfirmModal}
      />
      <ChatDialog
        open={modals.generateVideoConfirmModalOpen}
        title={i18nKey('Generate a Video')}
        content={t('Generating a video from this message will cost 100 Gems.')}
        okBtnText={t('Generate')}
        primaryColor={modals.generateVideoConfirmPrimaryColor}
        onConfirm={modals.confirmGenerateVideoConfirmModal}
        onCancel={modals.closeGenerateVideoConfirmModal}
        onClose={modals.closeGenerateVideoConfirmModal}
      />
    </>
  );
}
