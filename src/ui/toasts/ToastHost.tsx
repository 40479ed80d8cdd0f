import { useEffect, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeInUp, FadeOutUp } from 'react-native-reanimated';
import { useToastStore } from './showToast';
import { type ToastConfig, wexlyToastConfig } from './wexlyToastConfig';

interface Props {
  config?: ToastConfig;
  /** It stands under every window, also under those that opened before it. */
  below?: boolean;
}

/**
 * Where toasts are drawn. One stands above the navigator; what covers that one (a window of its own)
 * brings another, and the toasts show in whichever opened last.
 */
export function ToastHost({ config = wexlyToastConfig, below = false }: Props) {
  const id = useId();
  const toast = useToastStore(({ toast, hosts }) => (hosts.at(-1) === id ? toast : null));

  useEffect(() => {
    useToastStore.setState(({ hosts }) => ({ hosts: below ? [id, ...hosts] : [...hosts, id] }));
    return () => useToastStore.setState(({ hosts }) => ({ hosts: hosts.filter((host) => host !== id) }));
  }, [id, below]);

  return (
    <View style={styles.host} aria-live="polite">
      {toast && (
        <Animated.View
          key={toast.number}
          entering={FadeInUp.duration(180)}
          exiting={FadeOutUp.duration(180)}
          style={[styles.toast, { top: toast.topOffset ?? 300 }]}
        >
          {config[toast.type](toast)}
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Over every dialog of the app: it is often a dialog that has something to tell.
  host: { position: 'absolute', inset: 0, zIndex: 30000, pointerEvents: 'none' },
  toast: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
});
