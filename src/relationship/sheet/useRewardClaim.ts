import { useEffect, useState } from 'react';
import { i18n } from '#/i18n/i18n';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { claimReward } from '#/relationship/relationshipApi';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';
import { refreshRewardList } from '#/relationship/useRewardList';
import { showToast } from '#/ui/toasts/showToast';
import { refreshWallet } from '#/wallet/useUserWallet';

interface Claim {
  text?: string;
  isClaimed: Promise<boolean>;
}

/** Sends the claims that the timeline announces, and tells how each one went once its overlay is dismissed. */
export function useRewardClaim(characterId: string) {
  const [claim, setClaim] = useState<Claim>();
  const [isShown, setShown] = useState(false);
  useEffect(() => AppEventEmitter.addListener('claimReward', () => setShown(true)), []);
  useEffect(
    () =>
      AppEventEmitter.addListener('claimRewardData', ({ rewardText, claimData }) => {
        const isClaimed = claimReward(claimData).then(
          (answer) => !!answer?.claimed,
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
