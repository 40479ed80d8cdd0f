import { useState } from 'react';
import useSWR from 'swr';
import { getActivityList, getActivityListUrl } from '#/campaigns/activityApi';
import { isHomeActivityBannerVisible } from '#/campaigns/activityTimes';
import { getShouldReserveBannerSlot } from './composeFeed';

/** Whether the feed keeps places for the banners of campaigns, and whether there is one to show now. */
export function useBannerSlots() {
  const { data, isValidating } = useSWR(getActivityListUrl, getActivityList);
  const hasDynamicBanner = data?.list?.some((activity) => isHomeActivityBannerVisible(activity)) ?? false;
  const [hasRenderedVisibleBanner, setRendered] = useState(false);
  if (hasDynamicBanner && !hasRenderedVisibleBanner) setRendered(true);
  const isReserved = getShouldReserveBannerSlot({
    hasDynamicBanner,
    hasRenderedVisibleBanner,
    isActivityListPending: !data && isValidating,
  });
  return { hasDynamicBanner, isReserved };
}
