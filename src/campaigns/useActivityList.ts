import { useState } from 'react';
import useSWR, { preload, type SWRConfiguration } from 'swr';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';
import { clearWithUser } from '#/stores/userData';
import { type ActivityList, getActivityList, getActivityListUrl, toActivityList } from './activityApi';

const KEY = 'activity-list';

clearWithUser(() => keyValueStore.remove(KEY));

const readLastRun = () =>
  readStored<ActivityList | undefined>(KEY, (kept) => (kept ? toActivityList(kept) : undefined));

/** For a screen that is about to be drawn: it takes the answer over, or the failure. */
export function preloadActivityList(): void {
  preload(getActivityListUrl, getActivityList).catch(() => {});
}

/** The campaigns. Until the service tells them, those of the last run: nothing has to move when it does. */
export function useActivityList(options?: SWRConfiguration<ActivityList>) {
  const [fallbackData] = useState(readLastRun);
  return useSWR(getActivityListUrl, getActivityList, {
    fallbackData,
    onSuccess: (list) => keyValueStore.set(KEY, JSON.stringify(list)),
    ...options,
  });
}
