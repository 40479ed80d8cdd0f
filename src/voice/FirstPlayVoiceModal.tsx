import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { confirmAutoplay, declineAutoplay } from './autoplay';

export function FirstPlayVoiceModal() {
  const { t } = useTranslation();
  const open = useGuideTurn(useChatModalStore((state) => state.firstPlayVoiceModalOpen));
  return (
    <WexlyModal
      open={open}
      title={i18nKey('Play Voice')}
      content={t(
        'Playing voice costs gems based on the length of the message. To play automatically, enable voice autoplay at the top of the chat.',
      )}
      okBtnText={t('Play')}
      cancelBtnText={t('Not Now')}
      onConfirm={confirmAutoplay}
      onCancel={declineAutoplay}
    />
  );
}
