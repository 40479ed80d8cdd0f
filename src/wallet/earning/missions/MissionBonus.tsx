import { useState } from 'react';
import { trackQuestClick, trackQuestCompleted } from '#/analytics/questEvents';
import { i18nKey, type TextKey } from '#/i18n/i18nKey';
import { useTranslation } from '#/i18n/useTranslation';
import { useOneAtATime } from '#/lib/useOneAtATime';
import { showToast } from '#/ui/toasts/showToast';
import { toastFailure } from '#/ui/toasts/toastFailure';
import DailyRewardModal from '#/wallet/DailyRewardModal';
import { MissionCard } from '#/wallet/earning/MissionCard';
import { refreshWallet } from '#/wallet/useUserWallet';

/** A task that pays once. */
export interface Mission {
  id: string;
  title: string;
  popupTitle?: TextKey;
  description: string;
  gems: number;
  isClaimed: boolean;
  /** Whether it is done or claimed is not known yet: the button waits. */
  isAsking: boolean;
  /** Until it is done: the button, and the way to where it is done. */
  todo?: { text: string; go: () => void };
  /** Ends when the gems are booked. */
  claim: () => Promise<void>;
}

interface Props {
  mission: Mission;
  quest: 'starter' | 'bonus_mission';
  onClaiming?: () => void;
}

/** A mission's row, with the popup that claims its gems. */
export function MissionBonus({ mission, quest, onClaiming }: Props) {
  const { t } = useTranslation();
  const { todo, gems } = mission;
  const [isOpen, setOpen] = useState(false);
  const [isClaiming, start] = useOneAtATime();

  function press() {
    trackQuestClick(quest);
    if (todo) todo.go();
    else setOpen(true);
  }

  async function claim() {
    onClaiming?.();
    try {
      await mission.claim();
      trackQuestCompleted(quest, gems);
    } catch (error) {
      if (quest === 'starter') showToast({ type: 'error', text2: t('Failed to collect bonus') });
      else toastFailure(error, i18nKey('Check-in failed'));
    }
    // After a refusal, too: they may have been claimed on another device.
    refreshWallet();
    setOpen(false);
  }

  return (
    <>
      <MissionCard
        title={mission.title}
        description={mission.description}
        gemsAmount={gems}
        buttonText={todo?.text ?? t('Claim')}
        isClaimed={mission.isClaimed}
        disabled={mission.isAsking}
        onPress={press}
      />
      <DailyRewardModal
        open={isOpen}
        onClose={() => setOpen(false)}
        title={mission.popupTitle ?? i18nKey('Bonus Missions')}
        gemsNum={gems}
        isCheckingIn={isClaiming}
        onCheckIn={() => start(claim)}
      />
    </>
  );
}
