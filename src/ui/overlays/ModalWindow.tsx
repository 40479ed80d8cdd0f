import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { rememberFocus } from '#/platform/keyboard/returnFocus';
import { BackStack } from '#/platform/touch/BackStack';
import { passBackOn, windowCovers } from '#/platform/touch/backHandler';
import { GestureRoot } from '#/platform/touch/GestureRoot';
import { useAuthStore } from '#/stores/useAuthStore';
import { Still } from '#/ui/Still';
import { BackContext, useBackHandler } from '#/ui/useBackHandler';

const FADE = 250;

interface Props {
  open: boolean;
  /** It may open over the login screen. What else opens meanwhile waits behind that. */
  coversLogin?: boolean;
  /** The back button was pressed. Without it the window takes the press and stays. */
  onRequestClose?: () => void;
  /** A browser's own Back was pressed, if that is to do something else. */
  onBrowserBack?: () => void;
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
  onBrowserBack = onRequestClose,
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

  // The platform tells the window in front of the back button, and nobody else. What is open in it closes first.
  const [inside] = useState(() => new BackStack());
  const pressBack = (byBrowser: boolean) => {
    if (!inside.press(byBrowser)) (byBrowser ? onBrowserBack : onRequestClose)?.();
  };
  // Nobody is kept in a browser's tab by what can't be closed there, as the login.
  const isInTheWay = () => !!(inside.front ? inside.front.isInTheWay() : onBrowserBack);
  // A browser's window answers by itself only once it has faded in.
  useBackHandler(open, pressBack, windowCovers, isInTheWay);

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
      onRequestClose={() => (open ? pressBack(false) : passBackOn())}
      aria-label={label}
    >
      <GestureRoot style={styles.fill}>
        <BackContext value={inside}>
          <Still frozen={!open}>{children}</Still>
        </BackContext>
        {open && front}
      </GestureRoot>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
