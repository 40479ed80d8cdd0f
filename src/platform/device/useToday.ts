import { useSyncExternalStore } from 'react';
import { onForeground } from './onForeground';

/** When the device's day began. A screen that was left open overnight is told as soon as the user is back. */
export const useToday = (): number =>
  useSyncExternalStore(onForeground, () => new Date().setHours(0, 0, 0, 0));
