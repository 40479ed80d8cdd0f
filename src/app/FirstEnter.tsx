import { useEffect } from 'react';
import { initializeMarketingSdk } from '#/platform/vendors/attribution';
import { useAuthStore } from '#/stores/useAuthStore';

/** Starts the marketing services shortly after every launch; push registration waits for their turn to end. */
export function FirstEnter() {
  useEffect(() => {
    const timer = setTimeout(async () => {
      try {
        await initializeMarketingSdk(true);
      } catch (error) {
        console.warn('First enter check failed:', error);
      }
      useAuthStore.getState().setTrackingPermissionResolved(true);
    }, 500);
    return () => clearTimeout(timer);
  }, []);
  return null;
}
