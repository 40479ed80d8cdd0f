import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { ChatDialog } from '#/chat/dialogs/ChatDialog';
import { getChatPreloadCache } from '#/chatdata/state/getChatPreloadCache';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useLinger } from '#/lib/useLinger';
import { VectorAnimation } from '#/media/VectorAnimation';
import BaseModal from '#/ui/overlays/BaseModal';
import type { Polaroid } from './usePolaroid';

interface Props {
  characterId: string;
  polaroid: Polaroid;
}

/** What the user sees while a polaroid is taken. */
export function PolaroidDialogs(props: Props) {
  return useLinger(props.polaroid.step !== 'idle', 300) && <Steps {...props} />;
}

function Steps({ characterId, polaroid }: Props) {
  const { t } = useTranslation();
  const { step, freeFilms, close } = polaroid;
  const primaryColor = useStore(getChatPreloadCache(characterId), (state) => state.imgPrimaryColor ?? '');
  const dialog = { primaryColor, onClose: close, onCancel: close };
  return (
    <>
      <ChatDialog
        {...dialog}
        open={step === 'confirm'}
        title={i18nKey('Capture This Moment')}
        content={t(
          freeFilms > 0
            ? 'Spend 1 film to capture a Polaroid of this moment with your partner?'
            : "You're out of film! Purchase 1 film for 20 Gems to take a Polaroid with your partner?",
        )}
        second_content={freeFilms > 0 && t('{{count}} films left', { count: freeFilms })}
        okBtnText={t('Confirm')}
        onConfirm={polaroid.confirm}
      />
      <ChatDialog
        {...dialog}
        open={step === 'look'}
        title={i18nKey('Add Your Look')}
        content={t(
          'Add a photo to your Role Card to capture a Polaroid together, or continue with your character only.',
        )}
        okBtnText={t('Edit Role Card')}
        cancelBtnText={t('Character Only')}
        onConfirm={polaroid.editRoleCard}
        onCancel={polaroid.generate}
      />
      <BaseModal
        open={step === 'developing'}
        portalName="PolaroidMaskModal"
        aria-label={t('Polaroid')}
        backgroundColor="rgba(0, 0, 0, 0.88)"
      >
        <VectorAnimation
          source="PolaroidMaskAnimation"
          fit="cover"
          onEnd={(cancelled) => cancelled || polaroid.closeMask()}
          style={StyleSheet.absoluteFill}
        />
      </BaseModal>
      <ChatDialog
        {...dialog}
        open={step === 'unsupported' || step === 'failed'}
        title={i18nKey('Polaroid Failed')}
        content={t(
          step === 'unsupported'
            ? 'Polaroid is not supported in this chat.'
            : 'Failed to create your Polaroid. No film or Gems were charged. Please try again.',
        )}
        okBtnText={t('Try Again')}
        cancelBtnText={t('Close')}
        onConfirm={polaroid.generate}
      />
    </>
  );
}
