import { keyValueStore } from '#/platform/storage/keyValueStore';
import type { VoiceCallStatus } from './voiceCallApi';

/** True once on a device for each activity of free calls, and only while that runs. */
export function onceInActivity(what: 'tip_seen' | 'first_click', status?: VoiceCallStatus): boolean {
  const { activity_start_at: start, activity_end_at: end } = status ?? {};
  const now = Math.floor(Date.now() / 1000);
  const key = `voice_call_${what}_${start}_${end}`;
  if (!start || !end || now < start || now > end || keyValueStore.getString(key) === 'true') return false;
  keyValueStore.set(key, 'true');
  return true;
}
