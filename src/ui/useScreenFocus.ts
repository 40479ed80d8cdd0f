import { NavigationContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';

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
