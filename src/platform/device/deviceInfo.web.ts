import { keyValueStore } from '#/platform/storage/keyValueStore';
import { randomId } from './random';

export const deviceInfo = {
  osName: 'Browser',
  osVersion: '',
  platformVersion: '',
  brand: '',
  model: '',
  // Some browsers tell it roughly, in gigabytes.
  totalMemory: ((navigator as { deviceMemory?: number }).deviceMemory ?? 0) * 1024 ** 3,
  isTablet: false,
  isPhysical: false,
};

/** A browser has no id of its own: the first call makes one for this profile. */
export function getDeviceId(): string {
  const known = keyValueStore.getString('device-id');
  if (known) return known;
  const id = randomId();
  keyValueStore.set('device-id', id);
  return id;
}
