import { useEffect, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { sendOnce } from '#/net/sendOnce';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { claimReward, getRewardList } from '#/relationship/relationshipApi';
import { REWARD_STATUS } from '#/relationship/rewardCodes';
import type { RewardClaim } from '#/relationship/types';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { refreshRewardList } from '#/relationship/useRewardList';
import { showToast } from '#/ui/toasts/showToast';
import { refreshWallet } from '#/wallet/useUserWallet';

interface Claim {
  text?: string;
  isClaimed: Promise<boolean>;
}

async function isGranted({ character_id, need_sub_level, reward_code }: RewardClaim): Promise<boolean> {
  const node = (await getRewardList(character_id)).find(({ level }) => level === need_sub_level);
  const reward = node?.rewards?.find((entry) => entry.reward_code === reward_code);
  return reward?.status === REWARD_STATUS.GRANTED;
}

/** Sends the claims that the timeline announces, and tells how each one went once its overlay is dismissed. */
export function useRewardClaim(characterId: string) {
  const [claim, setClaim] = useState<Claim>();
  const [isShown, setShown] = useState(false);
  useEffect(() => AppEventEmitter.addListener('claimReward', () => setShown(true)), []);
  useEffect(
    () =>
      AppEventEmitter.addListener('claimRewardData', ({ rewardText, claimData }) => {
        const isClaimed = sendOnce(
          `claim reward ${claimData.character_id} ${claimData.reward_code}`,
          () => claimReward(claimData),
          () => isGranted(claimData),
        ).then(
          // Without an answer the timeline has told it.
          (answer) => answer === undefined || !!answer?.claimed,
          () => false,
        );
        setClaim({ text: rewardText, isClaimed });
      }),
    [],
  );

  async function dismiss() {
    setShown(false);
    // The answer may still be on its way.
    const isClaimed = await claim?.isClaimed;
    if (isClaimed) showToast({ type: 'success', text2: i18n.t('Claim reward successfully') });
    else showToast({ type: 'error', text2: i18n.t('Claim reward failed') });
    void refreshRewardList(characterId);
    void refreshRedDotStatus(characterId);
    void refreshWallet();
  }

  return { isShown, text: claim?.text, dismiss };
}
