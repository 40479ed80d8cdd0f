import { useState } from 'react';
import { vibrate } from '#/ui/controls/haptics';
import { type Refresh, runRefresh } from './usePullToRefresh';

/** The state of the platform's own refresh control, for who reaches it before the feed's pull. */
export function useRefreshControl(refresh: Refresh) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    vibrate('Medium');
    setRefreshing(true);
    runRefresh(refresh).then(() => setRefreshing(false));
  };
  return { refreshing, onRefresh };
}
