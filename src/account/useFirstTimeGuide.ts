import type { GuideKey } from './guideStatus';
import { legacyFlags } from './legacyGuideFlags';
import { useGuideStatusStore } from './useGuideStatusStore';

/** Whether a guide is still to be shown. What the device remembers counts until the server's flags are there. */
export function isGuideDue(key: GuideKey): boolean {
  const isSeen = useGuideStatusStore.getState().getValue(key);
  return typeof isSeen === 'boolean' ? !isSeen : !legacyFlags.get(key)?.isShown();
}

export function markGuideSeen(key: GuideKey): void {
  legacyFlags.get(key)?.setShown(true);
  void useGuideStatusStore.getState().setAndSync(key, true);
}

/** Both for a component. Listening to one store is enough: whatever marks a guide changes it. */
export const useFirstTimeGuide = (key: GuideKey) => ({
  isDue: useGuideStatusStore(() => isGuideDue(key)),
  markSeen: () => markGuideSeen(key),
});
