import { useEffect } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useTranslation } from '#/i18n/useTranslation';
import { MODAL_IDS, useChatModalStore } from '#/stores/useChatModalStore';

const { LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN, LEVEL_FIRST_REWARD_RED_DOT } = GuideRegistryKey;

const clearDeviceFlags = () =>
  useChatPersistStore.setState({ calendarRewardGuideOpen: false, firstRewardGuideOpen: false });

/** What the badge says once about the first reward, and once about the character's diary. */
export function useRewardTooltip(isRewardWaiting: boolean): { text?: string; close: () => void } {
  const { t } = useTranslation();
  const isIntroductionUnseen = useChatPersistStore((state) => state.firstEnterRelationshipGuide);
  const isIntroductionPending = useChatModalStore((state) => state.visibility[MODAL_IDS.STEP_2]);
  const isDiaryNew = useChatPersistStore((state) => state.calendarRewardGuideOpen);
  const isDiaryTold = useGuideStatusStore(
    (state) => state.getValue(LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN) === true,
  );
  const firstReward = useFirstTimeGuide(LEVEL_FIRST_REWARD_RED_DOT, 'firstRewardGuideOpen');

  useEffect(() => {
    if (isDiaryNew && isDiaryTold) clearDeviceFlags();
  }, [isDiaryNew, isDiaryTold]);

  function close() {
    clearDeviceFlags();
    const flag = isDiaryNew ? LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN : LEVEL_FIRST_REWARD_RED_DOT;
    void useGuideStatusStore.getState().setAndSync(flag, true);
  }

  const isDue = isDiaryNew ? !isDiaryTold : firstReward.isDue;
  if (!isDue || !isRewardWaiting || (isIntroductionUnseen && isIntroductionPending)) return { close };
  const text = isDiaryNew
    ? t('Now your character can write in the diary with you, too. Check it out on the Relationship Page.')
    : t("You've earned a reward! Claim it on the Relationship Page.");
  return { text, close };
}
