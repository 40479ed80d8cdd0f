import { useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { SwitchRow } from '#/chat/settings/frame/SwitchRow';
import { saveMediaSwitches } from '#/chat/settings/mediaSwitches';
import { i18nKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { hapticsFeedbackLight } from '#/ui/controls/haptics';
import { WexlyModal } from '#/ui/overlays/WexlyModal';

const saveAutoGenAudio = (on: boolean) =>
  saveMediaSwitches({ autoGenAudio: on }, i18nKey('Failed to update settings'));

/** It costs gems, which is said before it is turned on for the first time. */
export function VoiceAutoplayRow() {
  const { t } = useTranslation();
  const isOn = useConfigPersistStore((state) => state.autoGenAudio);
  const notice = useFirstTimeGuide(GuideRegistryKey.CHAT_SETTINGS_AUTO_GEN_AUDIO_MODAL);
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
