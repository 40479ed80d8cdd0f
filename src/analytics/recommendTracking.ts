/**
 * What people saw, opened and chatted with on the "For You" tab, for the service's recommender. Events wait
 * on the device until they are uploaded, so that none is lost offline or when the app is closed.
 */

import { AppState } from 'react-native';
import { runShared } from '#/lib/runShared';
import { recordsOf } from '#/lib/shapes';
import { ApiResponseError, AppRespCode } from '#/net/apiResponse';
import { authPost } from '#/net/authClient';
import { APP_VERSION } from '#/net/buildChannel';
import { publicRead } from '#/net/reads';
import { nativeVersion } from '#/platform/device/appInfo';
import { watchConnectionType } from '#/platform/device/networkStatus';
import { keyValueStore } from '#/platform/storage/keyValueStore';
import { readStored } from '#/platform/storage/readStored';
import { useAuthStore } from '#/stores/useAuthStore';
import { clearWithOwner } from '#/stores/userData';
import { useUserStore } from '#/stores/useUserStore';
import {
  buildPendingRecommendTrackingEvent,
  calculateServerTimeOffsetSec,
  type PendingRecommendTrackingEvent,
  pendingRecommendTrackingEventToEvent,
  type RecommendEventKind,
} from './recommendEvents';
import type { RecommendTrackingContext } from './types';

const QUEUE_KEY = 'recommend_tracking_pending_queue';
const OFFSET_KEY = 'recommend_tracking_time_offset_sec';
const LAST_SYNC_KEY = 'recommend_tracking_last_sync_at_ms';

const BATCH_SIZE = 800;
const FLUSH_DELAY = 10_000;
const SYNC_INTERVAL = 240_000;
/** Nobody needs the oldest views of somebody who was offline for weeks. */
const QUEUE_LIMIT = 2000;
/** The queue is written this long after a change, not for each event: a fast scroll makes dozens. */
const SAVE_DELAY = 1000;

type Timer = ReturnType<typeof setTimeout>;

let queue: PendingRecommendTrackingEvent[] | undefined;
let saveTimer: Timer | undefined;
let flushTimer: Timer | undefined;
let lastFlushFailed = false;
let connectionType = '';
let initialized = false;

/** What was reported in this run, so that a card counts once for each feed request. */
const reported = new Set<string>();

clearWithOwner(() => {
  queue = [];
  reported.clear();
  saveQueue();
});

function getQueue(): PendingRecommendTrackingEvent[] {
  queue ??= loadQueue();
  return queue;
}

function loadQueue() {
  return readStored<PendingRecommendTrackingEvent[]>(QUEUE_KEY, recordsOf);
}

function saveQueue(): void {
  clearTimeout(saveTimer);
  saveTimer = undefined;
  keyValueStore.set(QUEUE_KEY, JSON.stringify(getQueue()));
}

/** Makes everything ready: the home feed calls it when it opens, and each tracked event does. */
export function initializeRecommendTracking(): void {
  scheduleFlush();
  if (initialized) return;
  initialized = true;
  watchConnectionType((type) => {
    connectionType = type;
  });
  AppState.addEventListener('change', (state) => {
    if (state === 'active') {
      syncClockQuietly();
    } else {
      if (saveTimer) saveQueue();
      flushRecommendTrackingQueue();
    }
  });
  syncClockQuietly();
}

export const trackHomeRecommendExpose = (context: RecommendTrackingContext, userLangCode?: string): void =>
  track('expose', context, userLangCode);

export const trackHomeRecommendClick = (context: RecommendTrackingContext, userLangCode?: string): void =>
  track('click', context, userLangCode);

export function trackHomeRecommendChat(
  context: RecommendTrackingContext,
  chatRounds: number,
  userLangCode?: string,
): void {
  if (chatRounds > 0) track('chat', context, userLangCode, chatRounds);
}

function track(
  event: RecommendEventKind,
  context: RecommendTrackingContext,
  userLangCode?: string,
  chatRounds?: number,
): void {
  initializeRecommendTracking();
  const { itemId, itemType, requestId, sourcePage } = context;
  if (!useUserStore.getState().userId || !itemId || !itemType) return;
  if (event !== 'chat') {
    const key = [event, requestId?.trim() ?? '', itemId, itemType, sourcePage?.trim() || 'home'].join(':');
    if (reported.has(key)) return;
    reported.add(key);
  }
  enqueue(
    buildPendingRecommendTrackingEvent({
      ...context,
      event,
      occurredAtMs: Date.now(),
      userLangCode,
      platform: 'android',
      appVersion: APP_VERSION || nativeVersion,
      netType: connectionType,
      chatRounds,
    }),
  );
  syncClockQuietly();
}

function enqueue(event: PendingRecommendTrackingEvent): void {
  const events = getQueue();
  events.push(event);
  if (events.length > QUEUE_LIMIT) events.splice(0, events.length - QUEUE_LIMIT);
  saveTimer ??= setTimeout(saveQueue, SAVE_DELAY);
  // While uploads fail, a long queue must not try again with every event.
  if (events.length >= BATCH_SIZE && !lastFlushFailed) flushRecommendTrackingQueue();
  else scheduleFlush();
}

function scheduleFlush(): void {
  if (flushTimer || getQueue().length === 0) return;
  flushTimer = setTimeout(flushRecommendTrackingQueue, FLUSH_DELAY);
}

/** Uploads everything that waits. What could not be sent stays for the next time. */
export function flushRecommendTrackingQueue(): Promise<void> {
  // Also while another upload runs: a timer that has fired would keep the next one from being set.
  clearTimeout(flushTimer);
  flushTimer = undefined;
  return runShared('recommend tracking', flush);
}

async function flush(): Promise<void> {
  // After a refused session its user is still here while somebody else may be signing in.
  const canSend = () =>
    getQueue().length > 0 && !!useUserStore.getState().userId && !useAuthStore.getState().loginModalOpen;
  if (!canSend()) return;
  try {
    await syncClock();
    while (canSend()) {
      const batch = getQueue().slice(0, BATCH_SIZE);
      await upload(batch);
      // Meanwhile the head may have been cut off, or another user's events have taken its place.
      const sent = new Set(batch);
      queue = getQueue().filter((event) => !sent.has(event));
      saveQueue();
    }
    lastFlushFailed = false;
  } catch (error) {
    lastFlushFailed = true;
    console.warn('Failed to flush recommend tracking queue:', error);
  }
}

async function upload(batch: PendingRecommendTrackingEvent[]): Promise<void> {
  const send = () => {
    const offset = Number(keyValueStore.getString(OFFSET_KEY) ?? 0);
    const events = batch.map((event) => pendingRecommendTrackingEventToEvent(event, offset));
    return authPost('/recommend_report/tracking/report_batch', { events });
  };
  try {
    await send();
  } catch (error) {
    const code = error instanceof ApiResponseError && error.response.data.code;
    if (code !== AppRespCode.CodeInvalidParameter) throw error;
    // The service refuses times that cannot be: the device's clock may have been set since.
    await syncClock(true);
    await send();
  }
}

async function syncClock(forced = false): Promise<void> {
  const sinceLast = Date.now() - Number(keyValueStore.getString(LAST_SYNC_KEY) ?? 0);
  // A clock that was set back says nothing about how long ago the last time was.
  if (!forced && sinceLast >= 0 && sinceLast < SYNC_INTERVAL) return;
  await runShared('server clock', readServerClock);
}

async function readServerClock(): Promise<void> {
  const start = Date.now();
  const data = await publicRead<{ server_time: number }>('/recommend_report/tracking/server_time');
  if (!data) throw new Error('No recommend tracking server time');
  const arrival = Date.now();
  const offset = calculateServerTimeOffsetSec(start, arrival, data.server_time);
  keyValueStore.set(OFFSET_KEY, String(offset));
  keyValueStore.set(LAST_SYNC_KEY, String(arrival));
}

function syncClockQuietly(): void {
  syncClock().catch(() => {});
}
