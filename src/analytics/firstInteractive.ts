import { buildValues } from '#/platform/device/appInfo';
import type { EventParams } from '#/platform/vendors/analyticsSdk';
import { sendEvent } from './sendEvent';

export const FIRST_INTERACTIVE_EVENT_NAME = 'first_screen_interactive_duration';

/** Pages that report each time they are opened; every other one reports once in the life of the process. */
const repeating = new Set(['chat']);

/** Measures how long pages take from the start of their loading until they can be used. */
export function createFirstInteractiveTracker(
  now: () => number,
  send: (name: string, params: EventParams) => void,
  getCommonParams: () => EventParams,
) {
  const startTimes = new Map<string, number>();
  const reported = new Set<string>();

  return {
    /** A second start while a timing runs keeps the first one's time. */
    start(page: string, startTime = now()): void {
      if (!startTimes.has(page) && !reported.has(page)) startTimes.set(page, startTime);
    },

    mark(page: string, extra: EventParams = {}): void {
      const startTime = startTimes.get(page);
      if (startTime === undefined) return;
      startTimes.delete(page);
      if (!repeating.has(page)) reported.add(page);
      send(FIRST_INTERACTIVE_EVENT_NAME, {
        page_name: page,
        duration_ms: Math.max(0, Math.round(now() - startTime)),
        status: 'ready',
        ...getCommonParams(),
        ...extra,
      });
    },

    cancel(page: string): void {
      startTimes.delete(page);
    },
  };
}

export const {
  start: startFirstInteractive,
  mark: markFirstInteractive,
  cancel: cancelFirstInteractive,
} = createFirstInteractiveTracker(
  () => performance.now(),
  sendEvent,
  () => ({ app_version: buildValues.appVersion ?? '', platform: 'android' }),
);

/** A list is usable once it has its data and has drawn it. */
export const shouldMarkListInteractive = (loading: boolean, listRendered: boolean): boolean =>
  !loading && listRendered;
