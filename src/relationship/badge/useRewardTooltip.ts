import { useEffect } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useChatPersistStore } from '#/account/useChatPersistStore';
import { useFirstTimeGuide } from '#/account/useFirstTimeGuide';
import { useTranslation } from '#/i18n/useTranslation';
import { MODAL_IDS, useChatModalStore } from '#/stores/useChatModalStore';

const { LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN, LEVEL_FIRST_REWARD_RED_DOT, RELATIONSHIP_GUIDE_SHOWN } =
  GuideRegistryKey;

/** Whoever was told of the diary needs no word about a first reward. */
const clearDeviceFlags = () =>
  useChatPersistStore.setState({ calendarRewardGuideOpen: false, firstRewardGuideOpen: false });

/** What the badge says once about the first reward, and once about the character's diary. */
export function useRewardTooltip(isRewardWaiting: boolean): { text?: string; close: () => void } {
  const { t } = useTranslation();
  const introduction = useFirstTimeGuide(RELATIONSHIP_GUIDE_SHOWN);
  const isIntroductionPending = useChatModalStore((state) => state.visibility[MODAL_IDS.STEP_2]);
  const isDiaryNew = useChatPersistStore((state) => state.calendarRewardGuideOpen);
  const diary = useFirstTimeGuide(LEVEL_CALENDAR_REWARD_TOOLTIP_SHOWN);
  const firstReward = useFirstTimeGuide(LEVEL_FIRST_REWARD_RED_DOT);
  const guide = isDiaryNew ? diary : firstReward;
  const isDiaryTold = !diary.isDue;

  useEffect(() => {
    if (isDiaryNew && isDiaryTold) clearDeviceFlags();
  }, [isDiaryNew, isDiaryTold]);

  function close() {
    clearDeviceFlags();
    guide.markSeen();
  }

  if (!guide.isDue || !isRewardWaiting || (introduction.isDue && isIntroductionPending)) return { close };
  const text = isDiaryNew
    ? t('Now your character can write in the diary with you, too. Check it out on the Relationship Page.')
    : t("You've earned a reward! Claim it on the Relationship Page.");
  return { text, close };
}
