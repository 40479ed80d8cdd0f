import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { useState } from 'react';
import { REFRESH_MS } from './usePullToRefresh';

/** The state of the platform's own refresh control, for who reaches it before the feed's pull. */
export function useRefreshControl(refresh: () => void) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    setRefreshing(true);
    refresh();
    setTimeout(() => setRefreshing(false), REFRESH_MS);
  };
  return { refreshing, onRefresh };
}
