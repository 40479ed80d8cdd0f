import { useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useConfigPersistStore } from '#/account/useConfigPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { saveMediaSwitches } from '#/chat/settings/mediaSwitches';
import { i18nKey } from '#/i18n/i18nKey';
import { useChatModalStore } from '#/stores/useChatModalStore';
import { useSubscribeState } from '#/wallet/useSubscribeState';

const kinds = {
  image: {
    field: 'autoGenImage',
    leastGems: 30,
    guide: GuideRegistryKey.MEDIA_AUTO_GEN_MODAL_IMAGE,
  },
  video: {
    field: 'autoGenVideo',
    leastGems: 100,
    guide: GuideRegistryKey.MEDIA_AUTO_GEN_MODAL_VIDEO,
  },
} as const;

export type AutoMedia = keyof typeof kinds;
export type AutoMediaSwitch = ReturnType<typeof useAutoMediaSwitch>;

/** One of the two switches. Until its cost was agreed to once, it asks before it moves. */
export function useAutoMediaSwitch(kind: AutoMedia, closeDrawer: () => void) {
  const { field, leastGems, guide } = kinds[kind];
  const isOn = useConfigPersistStore((state) => state[field]);
  const firstUse = useFirstTimeGuide(guide);
  const [question, setQuestion] = useState<'on' | 'off'>();
  const [isSaving, setIsSaving] = useState(false);

  async function turn(on: boolean): Promise<boolean> {
    if (on && useSubscribeState.getState().userWalletInfo.gemAmount < leastGems) {
      useChatModalStore.getState().setGemNotEnoughModalOpen(true);
      return false;
    }
    setIsSaving(true);
    // Only one of the two is ever on.
    const isSaved = await saveMediaSwitches(
      { autoGenImage: on && kind === 'image', autoGenVideo: on && kind === 'video' },
      i18nKey('Failed to update setting'),
    );
    setIsSaving(false);
    return isSaved;
  }

  function toggle() {
    if (!firstUse.isDue) return void turn(!isOn);
    if (!isOn) closeDrawer();
    setQuestion(isOn ? 'off' : 'on');
  }

  async function confirm() {
    setQuestion(undefined);
    if (question !== 'on') return void turn(false);
    firstUse.markSeen();
    const isSaved = await turn(true);
    if (isSaved && kind === 'video') useChatModalStore.getState().setShowVideoSoundGuideOnAutoVideo(true);
  }

  return {
    isOn,
    isBusy: isSaving || !!question,
    question,
    toggle,
    confirm,
    dismiss: () => setQuestion(undefined),
  };
}
