import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';
import { useAuthStore } from '#/stores/useAuthStore';

/** Whether the screen around a component is the one in front. Outside every screen it always is. */
export function useScreenFocus(): boolean {
  const navigation = useContext(NavigationContext);
  return useSyncExternalStore(
    (changed) => {
      const removeFocus = navigation?.addListener('focus', changed);
      const removeBlur = navigation?.addListener('blur', changed);
      return () => {
        removeFocus?.();
        removeBlur?.();
      };
    },
    () => navigation?.isFocused() ?? true,
  );
}

/** In front, and not covered by the login screen, which the navigators don't know: a video may play. */
export function useScreenSeen(): boolean {
  const isCovered = useAuthStore((state) => state.loginModalOpen);
  return useScreenFocus() && !isCovered;
}
