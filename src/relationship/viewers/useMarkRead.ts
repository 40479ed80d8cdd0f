import { useEffect } from 'react';
import { markRelReadStatus } from '#/relationship/rewardApi';
import { refreshRewardLists } from '#/relationship/rewardLists';
import { refreshRedDotStatus } from '#/relationship/useRedDotStatus';

/** A reward counts as read once its viewer is open, whatever becomes of its content. The dots follow. */
export function useMarkRead(characterId: string, rewardCode = ''): void {
  useEffect(() => {
    if (!rewardCode) return;
    const refreshDots = () => {
      refreshRewardLists(characterId);
      void refreshRedDotStatus(characterId);
    };
    markRelReadStatus(characterId, rewardCode).then(refreshDots, refreshDots);
  }, [characterId, rewardCode]);
}
