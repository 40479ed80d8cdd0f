import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { trackQuestCompleted } from '#/analytics/questEvents';
import {
  claimMaterialShareReward,
  getMaterialShareStatus,
  getShareTaskProgress,
} from '#/chatdata/chatMediaApi';
import { i18n } from '#/i18n/i18n';
import { useAskedAnew } from '#/lib/useAskedAnew';
import type { MediaKind } from '#/media/saveMediaToStorage';
import type { SharePlatformId } from '#/media/sharing/types';
import { sendOnce } from '#/net/sendOnce';
import { showToast } from '#/ui/toasts/showToast';
import { refreshWallet } from '#/wallet/useUserWallet';

const REWARDS = { image: 5, video: 20 };
const MOST_REWARDED = 3;
/** Who is back sooner has not posted anything. */
const AWAY_MS = 2000;

/** The gems that sharing would earn now; 0 also when the service does not tell. */
async function loadReward(content_type: MediaKind, material_id?: string): Promise<number> {
  const [progress, status] = await Promise.all([
    getShareTaskProgress().catch(() => null),
    material_id ? getMaterialShareStatus({ material_id, content_type }).catch(() => null) : null,
  ]);
  const isEligible =
    progress && status && !status.has_reward && progress[`${content_type}_reward_count`] < MOST_REWARDED;
  return isEligible ? REWARDS[content_type] : 0;
}

/** The reward for sharing a material. It is claimed before the platform opens, and told when the user is back. */
export function useShareReward(
  open: boolean,
  kind: MediaKind,
  materialId?: string,
  onShareSuccess?: () => void,
) {
  const { data: amount, mutate } = useAskedAnew(open && `${kind} ${materialId}`, () =>
    loadReward(kind, materialId),
  );
  const untold = useRef<{ amount: number; since: number }>(undefined);

  const tell = useEffectEvent(() => {
    const reward = untold.current;
    if (!reward || Date.now() - reward.since <= AWAY_MS) return;
    untold.current = undefined;
    showToast({
      type: 'success',
      text2: i18n.t('Shared successfully, +{{amount}} gems', { amount: reward.amount }),
    });
    onShareSuccess?.();
  });
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => state === 'active' && tell());
    return () => subscription.remove();
  }, []);

  return {
    /** None while it is loading. */
    amount,
    /** A failure is nobody's concern: the share goes on. */
    async claim(platform: SharePlatformId): Promise<void> {
      if (!amount || !materialId) return;
      const since = Date.now();
      const material = { material_id: materialId, content_type: kind };
      await sendOnce(
        `share reward ${materialId}`,
        () => claimMaterialShareReward({ ...material, platform }),
        async () => (await getMaterialShareStatus(material))?.has_reward,
      ).then(
        () => {
          untold.current = { amount, since };
          trackQuestCompleted('daily', amount);
          // A material earns once.
          void mutate(0, { revalidate: false });
          void refreshWallet();
        },
        () => {},
      );
    },
    /** The share has failed: coming back is no success. */
    forget() {
      untold.current = undefined;
    },
  };
}
