import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppEventEmitter } from '#/platform/AppEventEmitter';
import { useKeyboard } from '#/platform/keyboard/useKeyboard';

/** As much of the page as the keyboard leaves free. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { windowHeight, keyboardHeight } = useKeyboard();
  // The window keeps the bottom inset free, which may lie behind the keyboard.
  const height = windowHeight - keyboardHeight + useSafeAreaInsets().bottom;
  // A call lies over the page, with a keyboard of its own.
  const [isCalling, setIsCalling] = useState(false);
  useEffect(() => AppEventEmitter.addListener('VOICE_CALL_MODAL_OPEN', setIsCalling), []);
  return <View style={keyboardHeight > 0 && !isCalling ? { height } : styles.page}>{children}</View>;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
