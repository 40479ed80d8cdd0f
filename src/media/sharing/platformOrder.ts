import { keyValueStore } from '#/platform/storage/keyValueStore';
import { isSharePlatform } from './sharePlatforms';

const KEY = 'share_platform_order';

/** The platforms that were shared to on this device, the latest first. */
export function getStoredPlatformOrder(): string[] {
  try {
    const order: unknown = JSON.parse(keyValueStore.getString(KEY) ?? '[]');
    return Array.isArray(order) ? order : [];
  } catch {
    return [];
  }
}

export function savePlatformOrder(id: string): void {
  if (!isSharePlatform(id)) return;
  keyValueStore.set(KEY, JSON.stringify([id, ...getStoredPlatformOrder().filter((other) => other !== id)]));
}

/** Those in the order come first; the others stay as they were given. */
export function sortPlatforms<Platform extends { id: string }>(
  platforms: Platform[],
  order: string[],
): Platform[] {
  const place = ({ id }: Platform) => (order.includes(id) ? order.indexOf(id) : order.length);
  return [...platforms].sort((one, other) => place(one) - place(other));
}
