import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useLinger } from '#/lib/useLinger';
import { useDialogFocus } from '#/platform/keyboard/useDialogFocus';
import { Still } from '#/ui/Still';
import { useBackHandler } from '#/ui/useBackHandler';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { Overlay } from './Overlay';

const FADE = 300;

export interface BaseModalProps {
  /** Modals that may be open together need different names. */
  portalName?: string;
  /** The host that draws it; without one it stands above the whole app. */
  portalHostName?: string;
  open?: boolean;
  /** The back button was pressed. The owner clears `open`. */
  onClose?: () => void;
  children?: ReactNode;
  backgroundColor?: string;
  /** "fade" fades it in and out, "fadeOut" only out; anything else shows and hides it at once. */
  animationType?: string;
  /** Show it only while the screen around it is in front. */
  needFocus?: boolean;
  'aria-label'?: string;
}

/** A box over the whole app with its content in the middle. It takes every touch and the back button. */
export default function BaseModal({
  portalName = 'BaseModal',
  portalHostName,
  open = false,
  onClose,
  children,
  backgroundColor = 'rgba(0, 0, 0, 0.3)',
  animationType = 'fade',
  needFocus = false,
  'aria-label': label,
}: BaseModalProps) {
  const focused = useScreenFocus();
  const shown = open && (focused || !needFocus);
  const fadesIn = animationType === 'fade';
  const fade = fadesIn || animationType === 'fadeOut' ? FADE : 0;
  const drawn = useLinger(shown, fade);
  // What goes with its screen keeps nobody there who can't close it.
  useBackHandler(
    shown,
    () => onClose?.(),
    'app',
    () => !needFocus || !!onClose,
  );

  return (
    <Overlay name={portalName} host={portalHostName}>
      {(shown || (drawn && fade > 0)) && (
        <Box shown={shown} fade={fade} fadesIn={fadesIn} backgroundColor={backgroundColor} label={label}>
          {children}
        </Box>
      )}
    </Overlay>
  );
}

interface BoxProps {
  shown: boolean;
  fade: number;
  fadesIn: boolean;
  backgroundColor: string;
  label?: string;
  children: ReactNode;
}

function Box({ shown, fade, fadesIn, backgroundColor, label, children }: BoxProps) {
  const dialog = useDialogFocus(shown);
  const opacity = useSharedValue(fadesIn ? 0 : 1);
  useEffect(() => {
    opacity.set(withTiming(shown ? 1 : 0, { duration: fade }));
  }, [opacity, shown, fade]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  return (
    <Animated.View style={[styles.layer, { pointerEvents: shown ? 'auto' : 'none' }, fading]}>
      <View
        ref={dialog}
        role="dialog"
        aria-modal
        aria-label={label}
        style={[styles.box, { backgroundColor }]}
      >
        <Still frozen={!shown}>{children}</Still>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 10000 },
  box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
