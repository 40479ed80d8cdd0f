import { useEffect } from 'react';
import { useModule } from '#/lib/useModule';
import { useUserStore } from '#/stores/useUserStore';
import { useScreenFocus } from '#/ui/useScreenFocus';
import type { EggHuntPageKey } from './eggPlan';
import { claimEgg, closeResult, useHuntStore, watchEggs } from './huntState';

const loadViews = () => import('./EggHuntViews');

interface Props {
  page: EggHuntPageKey;
  /** A condition of the page's own, besides being in view. */
  enabled?: boolean;
}

/** The eggs that are hidden on a page. It stands last in the page, and fills it without taking its touches. */
export function EggHunt({ page, enabled = true }: Props) {
  const userId = useUserStore((state) => state.userId);
  const isOn = useScreenFocus() && enabled;
  const { placements, claimingPlacementId, resultPage } = useHuntStore();
  const eggs = isOn ? placements.filter((egg) => egg.pageKey === page) : [];
  const views = useModule(eggs.length > 0, loadViews);

  useEffect(() => (isOn && userId ? watchEggs(userId) : undefined), [isOn, userId]);

  if (!views || !userId) return null;
  return (
    <>
      <views.EasterEggOverlay
        placements={eggs}
        claimingPlacementId={claimingPlacementId}
        onPress={(id) => claimEgg(userId, id)}
      />
      <views.EasterEggResultModal
        open={isOn && resultPage === page}
        dismissible={!claimingPlacementId}
        onClose={() => closeResult(userId)}
      />
    </>
  );
}
