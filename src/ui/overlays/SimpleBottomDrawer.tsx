import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Blur } from '#/platform/drawing/Blur';
import { useDialogFocus } from '#/platform/keyboard/useDialogFocus';
import { WarmGradient } from '#/ui/theme/WarmGradient';
import { useBackHandler } from '#/ui/useBackHandler';
import { Backdrop } from './Backdrop';
import { useSlide } from './useSlide';

interface Props {
  open: boolean;
  /** A tap beside the panel, or the back button. The owner clears `open`. */
  onClose?: () => void;
  children?: ReactNode;
  'aria-label'?: string;
}

const DISTANCE = 500;

/** The lightest drawer: a panel at the bottom of the view that holds it, as tall as its content. */
export function SimpleBottomDrawer({ open, onClose, children, 'aria-label': label }: Props) {
  const { bottom } = useSafeAreaInsets();
  const slide = useSlide(open, DISTANCE);
  const dialog = useDialogFocus(open);

  function close() {
    slide.slideOut();
    onClose?.();
  }

  useBackHandler(open, close);

  if (!open) return null;
  return (
    <View ref={dialog} role="dialog" aria-modal aria-label={label} style={styles.area}>
      <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={close} />
      <Animated.View style={[styles.panel, slide.style]}>
        <Blur intensity={25} />
        <WarmGradient opacity={0.85} />
        {children}
        <View style={{ height: bottom }} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden' },
});
