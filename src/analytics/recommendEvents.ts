import { randomId } from '#/platform/device/random';
import type { RecommendTrackingContext } from './types';

export type RecommendEventKind = 'expose' | 'click' | 'chat';

/** An event as it waits on the device. Fields without a value are left out of the stored text. */
export interface PendingRecommendTrackingEvent {
  event_id: string;
  item_id: string;
  item_type: string;
  request_id?: string;
  exp_id: string;
  scene: 'discover_for_you';
  source_page?: string;
  event: RecommendEventKind;
  /** The device's clock, which may be wrong. */
  occurred_at_ms: number;
  chat_rounds?: number;
  user_lang_code?: string;
  item_lang_code?: string;
  device_platform: string;
  app_version?: string;
  net_type?: string;
}

/** An event as the service takes it: its time is in seconds of the server's clock. */
export type RecommendTrackingEvent = Omit<PendingRecommendTrackingEvent, 'occurred_at_ms'> & {
  event_time: number;
};

interface EventInput extends RecommendTrackingContext {
  event: RecommendEventKind;
  occurredAtMs: number;
  userLangCode?: string;
  platform: string;
  appVersion?: string;
  netType?: string;
  chatRounds?: number;
}

const trimmed = (text: string | undefined) => text?.trim() || undefined;

export function buildPendingRecommendTrackingEvent(input: EventInput): PendingRecommendTrackingEvent {
  return {
    event_id: randomId(),
    item_id: input.itemId,
    item_type: input.itemType,
    request_id: trimmed(input.requestId),
    exp_id: trimmed(input.expId) ?? 'default',
    scene: 'discover_for_you',
    source_page: trimmed(input.sourcePage ?? 'home'),
    event: input.event,
    occurred_at_ms: input.occurredAtMs,
    chat_rounds: typeof input.chatRounds === 'number' ? input.chatRounds : undefined,
    user_lang_code: trimmed(input.userLangCode),
    item_lang_code: trimmed(input.itemLangCode),
    device_platform: input.platform,
    app_version: trimmed(input.appVersion),
    net_type: trimmed(input.netType),
  };
}

export function pendingRecommendTrackingEventToEvent(
  pending: PendingRecommendTrackingEvent,
  offsetSec: number,
): RecommendTrackingEvent {
  const fields = Object.entries(pending).map(([name, value]) =>
    name === 'occurred_at_ms' ? ['event_time', getEventTimeSec(value, offsetSec)] : [name, value],
  );
  return Object.fromEntries(fields);
}

export const buildRecommendTrackingEvent = (input: EventInput, offsetSec: number): RecommendTrackingEvent =>
  pendingRecommendTrackingEventToEvent(buildPendingRecommendTrackingEvent(input), offsetSec);

/** A device's time in whole seconds of the server's clock. */
export const getEventTimeSec = (deviceMs: number, offsetSec: number): number =>
  Math.floor(deviceMs / 1000 + offsetSec);

/**
 * Server time minus device time, in seconds. The server is taken to have read its clock in the middle of
 * the round trip.
 */
export const calculateServerTimeOffsetSec = (startMs: number, arrivalMs: number, serverSec: number): number =>
  serverSec + (arrivalMs - startMs) / 2000 - arrivalMs / 1000;
