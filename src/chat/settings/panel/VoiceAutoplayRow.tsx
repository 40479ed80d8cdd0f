import { useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { saveMediaSwitches } from '#/chat/settings/mediaSwitches';
import { i18n } from '#/i18n/i18n';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { WexlyModal } from '#/ui/overlays/WexlyModal';
import { showToast } from '#/ui/toasts/showToast';

async function saveAutoGenAudio(on: boolean): Promise<void> {
  const { setAutoGenAudio } = useConfigPersistStore.getState();
  setAutoGenAudio(on);
  try {
    await saveMediaSwitches({ auto_gen_audio: on });
  } catch (error) {
    setAutoGenAudio(!on);
    if (!(error instanceof ApiResponseError)) {
      showToast({ type: 'error', text2: i18n.t('Failed to update settings') });
    } else if (error.response.data.code === AppRespCode.CodeNotEnoughGemsAmount) {
      useChatModalStore.getState().setGemNotEnoughModalOpen(true);
    }
  }
}

/** It costs gems, which is said before it is turned on for the first time. */
export function VoiceAutoplayRow() {
  const { t } = useTranslation();
  const isOn = useConfigPersistStore((state) => state.autoGenAudio);
  const notice = useFirstTimeGuide(
    GuideRegistryKey.CHAT_SETTINGS_AUTO_GEN_AUDIO_MODAL,
    'firstAudioModalOpen',
  );
  const [isAsking, setIsAsking] = useState(false);

  function toggleAutoAudio() {
    hapticsFeedbackLight();
    if (!isOn && notice.isDue) setIsAsking(true);
    else void saveAutoGenAudio(!isOn);
  }

  function turnOn() {
    setIsAsking(false);
    notice.markSeen();
    void saveAutoGenAudio(true);
  }

  return (
    <>
      <SwitchRow title={t('Voice Autoplay')} value={isOn} onChange={toggleAutoAudio} />
      <WexlyModal
        open={isAsking}
        title={i18nKey('Voice Autoplay')}
        content={t(
          'Voice will play automatically, with gems deducted according to the message length. You can turn this feature off anytime.',
        )}
        cancelBtnText={t('Not now')}
        okBtnText={t('Turn On')}
        onCancel={() => setIsAsking(false)}
        onConfirm={turnOn}
      />
    </>
  );
}
