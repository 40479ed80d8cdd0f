import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Blur } from '#/platform/drawing/Blur';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';
import { WexlyHeaderLayout } from '#/ui/controls/WexlyHeaderLayout';
import { ModalWindow } from '#/ui/overlays/ModalWindow';
import { ToastHost } from '#/ui/toasts/ToastHost';

interface Props {
  open: boolean;
  onClose: () => void;
  /** Controls of the top bar. */
  left?: ReactNode[];
  right?: ReactNode[];
  /** Fills what the top bar and the keyboard leave. */
  children: ReactNode;
  'aria-label': string;
}

/** A whole dark screen for writing. */
export function EditorWindow({ open, onClose, left, right, children, 'aria-label': label }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const { keyboardHeight, windowHeight } = useKeyboard();
  return (
    <ModalWindow open={open} onRequestClose={onClose} front={<ToastHost />} aria-label={label}>
      <Blur intensity={60} />
      <Pressable accessible={false} tabIndex={-1} onPress={Keyboard.dismiss} style={styles.veil} />
      <View style={[styles.content, { height: windowHeight - Math.max(keyboardHeight, bottom) }]}>
        <View style={{ marginTop: top }} {...keepFocus}>
          <WexlyHeaderLayout left={left} right={right} height={44} />
        </View>
        {children}
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  content: { pointerEvents: 'box-none' },
});
