import { useState } from 'react';
import { isHomeActivityBannerVisible } from '#/campaigns/activityTimes';
import { useActivityList } from '#/campaigns/useActivityList';
import { getShouldReserveBannerSlot } from './composeFeed';

/** Whether the feed keeps places for the banners of campaigns. */
export function useBannerSlots() {
  const { data, isValidating } = useActivityList();
  const hasDynamicBanner = data?.list?.some((activity) => isHomeActivityBannerVisible(activity)) ?? false;
  const [hasRenderedVisibleBanner, setRendered] = useState(false);
  if (hasDynamicBanner && !hasRenderedVisibleBanner) setRendered(true);
  const isReserved = getShouldReserveBannerSlot({
    hasDynamicBanner,
    hasRenderedVisibleBanner,
    isActivityListPending: !data && isValidating,
  });
  return { isReserved };
}
