import { useState } from 'react';
import { keyValueStore } from '#/platform/storage/keyValueStore';

export const INTERACTIVE_RED_DOT_STORAGE_KEY = 'hasSeenInteractiveModeRedDot_Global';
export const MINI_PHONE_RED_DOT_STORAGE_KEY = 'hasSeenMiniPhoneRedDot_Global';
export const POLAROID_RED_DOT_STORAGE_KEY = 'hasSeenPolaroidRedDot_Global';

export function wasSeen(key: string): boolean {
  try {
    return !!keyValueStore.getString(key);
  } catch {
    // Better no dot than one that never goes.
    return true;
  }
}

/** Marks a tool until it has been used once on this device, in any chat. */
export function useRedDot(key: string) {
  const [isUnseen, setIsUnseen] = useState(() => !wasSeen(key));
  return {
    isUnseen,
    markSeen() {
      keyValueStore.set(key, 'true');
      setIsUnseen(false);
    },
  };
}
