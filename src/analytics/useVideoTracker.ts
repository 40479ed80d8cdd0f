import { useEffect } from 'react';
import { AppState } from 'react-native';
import { getKeyValueStore } from '#/platform/storage/keyValueStore';
import { clearWithUser } from '#/stores/userData';

interface Watch {
  /** Whole seconds. */
  duration: number;
  start_time: number;
  end_time: number;
}

const KEY = 'video_usage_tracking';
const store = getKeyValueStore('video-tracker-storage');

clearWithUser(() => store.remove(KEY));

/** Keeps a record of how long videos were watched on a screen: one for each stretch of `active`. */
export function useVideoTracker(scene: string, active: boolean): void {
  useEffect(() => {
    if (!active) return;
    let start: number | undefined = Date.now();
    const end = () => {
      if (start !== undefined) save(scene, start, Date.now());
      start = undefined;
    };
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') start ??= Date.now();
      else end();
    });
    return () => {
      subscription.remove();
      end();
    };
  }, [scene, active]);
}

function save(scene: string, start: number, end: number): void {
  const watch: Watch = { duration: Math.floor((end - start) / 1000), start_time: start, end_time: end };
  if (watch.duration <= 0) return;
  try {
    const stored = store.getString(KEY);
    const log: Record<string, Watch[]> = stored
      ? JSON.parse(stored)
      : { moment: [], reels: [], showcase: [], chatDetail: [], profile: [] };
    log[scene] = [...(log[scene] ?? []), watch];
    store.set(KEY, JSON.stringify(log));
    console.log(`[VideoTracker] Saved ${scene}:`, watch);
  } catch (error) {
    console.warn('[VideoTracker] Failed to save record:', error);
  }
}
