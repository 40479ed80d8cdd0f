import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { rememberFocus } from '#/platform/keyboard/returnFocus';
import { GestureRoot } from '#/platform/touch/GestureRoot';
import { useAuthStore } from '#/stores/useAuthStore';
import { Still } from '#/ui/Still';
import { useBackHandler } from '#/ui/useBackHandler';

const FADE = 250;

interface Props {
  open: boolean;
  /** It may open over the login screen. What else opens meanwhile waits behind that. */
  coversLogin?: boolean;
  /** The back button was pressed. Without it the window takes the press and stays. */
  onRequestClose?: () => void;
  /** The window has closed and faded out. */
  onDismiss?: () => void;
  animationType?: 'fade' | 'slide' | 'none';
  children?: ReactNode;
  /** Lies over the children, and goes as soon as the window begins to close. */
  front?: ReactNode;
  'aria-label'?: string;
}

/** A window of the platform, above everything else of the app, overlays included. Gestures work in it. */
export function ModalWindow({
  open: isWanted,
  coversLogin = false,
  onRequestClose,
  onDismiss,
  animationType = 'fade',
  children,
  front,
  'aria-label': label,
}: Props) {
  const isBehindLogin = useAuthStore((state) => state.loginModalOpen) && !coversLogin;
  const [{ open, openings }, setShown] = useState({ open: false, openings: 0 });
  if (isWanted !== open && !(isWanted && isBehindLogin))
    setShown({ open: isWanted, openings: openings + Number(isWanted) });

  // A browser's window answers by itself only once it has faded in.
  useBackHandler(open, () => {
    onRequestClose?.();
    return true;
  });

  // Android's window does not tell when it has gone.
  const dismissed = useEffectEvent(() => onDismiss?.());
  const fade = animationType === 'none' ? 0 : FADE;
  useEffect(() => {
    if (!open) return;
    return () => {
      setTimeout(() => dismissed(), fade);
    };
  }, [open, fade]);

  // Before what the window shows takes the focus.
  useLayoutEffect(() => {
    if (!open) return;
    const returnFocus = rememberFocus();
    return () => {
      setTimeout(returnFocus, fade);
    };
  }, [open, fade]);

  return (
    <Modal
      // The window that opened last lies on top. In a browser it's the one that was mounted last.
      key={openings}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      visible={open}
      animationType={animationType}
      onRequestClose={onRequestClose}
      aria-label={label}
    >
      <GestureRoot style={styles.fill}>
        <Still frozen={!open}>{children}</Still>
        {open && front}
      </GestureRoot>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
