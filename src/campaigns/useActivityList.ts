import { useState } from 'react';
import useSWR, { preload } from 'swr';
import { parseJson } from '#/net/parseJson';
import { keyValueStore } from '#/platform/keyValueStore';
import { clearWithUser } from '#/stores/userData';
import { type ActivityList, getActivityList, getActivityListUrl } from './activityApi';

const KEY = 'activity-list';

clearWithUser(() => keyValueStore.remove(KEY));

function readLastRun(): ActivityList | undefined {
  const text = keyValueStore.getString(KEY);
  return text ? parseJson(text) : undefined;
}

/** For a screen that is about to be drawn: it takes the answer over, or the failure. */
export function preloadActivityList(): void {
  preload(getActivityListUrl, getActivityList).catch(() => {});
}

/** The campaigns. Until the service tells them, those of the last run: nothing has to move when it does. */
export function useActivityList() {
  const [fallbackData] = useState(readLastRun);
  return useSWR(getActivityListUrl, getActivityList, {
    fallbackData,
    onSuccess: (list) => keyValueStore.set(KEY, JSON.stringify(list)),
  });
}
