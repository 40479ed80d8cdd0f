import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { useState } from 'react';
import { type Refresh, runRefresh } from './usePullToRefresh';

/** The state of the platform's own refresh control, for who reaches it before the feed's pull. */
export function useRefreshControl(refresh: Refresh) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    impactAsync(ImpactFeedbackStyle.Medium).catch(() => {});
    setRefreshing(true);
    runRefresh(refresh).then(() => setRefreshing(false));
  };
  return { refreshing, onRefresh };
}
