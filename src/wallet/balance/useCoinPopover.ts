import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { GuideRegistryKey } from '#/account/guideStatus';
import { useGuideStatusStore } from '#/account/useGuideStatusStore';
import { useGuideTurn } from '#/ui/overlays/useGuideTurn';
import { useScreenFocus } from '#/ui/useScreenFocus';

const WAIT_MS = 400;
const SHOW_MS = 5000;
const KEY = GuideRegistryKey.PROFILE_COIN_USD_POPOVER_SHOWN;

const markSeen = () => void useGuideStatusStore.getState().setAndSync(KEY, true);

/** The hint at the coins, which each user sees once. */
export function useCoinPopover() {
  const navigation = useContext(NavigationContext);
  const isFocused = useScreenFocus();
  const isDue = useGuideStatusStore((state) => state.dataState === 'ready' && state.getValue(KEY) !== true);
  const mayOpen = isFocused && isDue;
  const [isWanted, setWanted] = useState(false);
  if (isWanted && !isDue) setWanted(false);
  const isOpen = useGuideTurn(isWanted);

  useEffect(() => {
    if (!mayOpen) return;
    const timer = setTimeout(() => setWanted(true), WAIT_MS);
    // A tab that is left is frozen before it could draw again.
    const stopListening = navigation?.addListener('blur', () => clearTimeout(timer));
    return () => {
      clearTimeout(timer);
      stopListening?.();
    };
  }, [mayOpen, navigation]);

  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(markSeen, SHOW_MS);
    const stopListening = navigation?.addListener('blur', markSeen);
    return () => {
      clearTimeout(timer);
      stopListening?.();
    };
  }, [isOpen, navigation]);

  return { isOpen, close: markSeen };
}
