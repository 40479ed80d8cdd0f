import { type RefObject, useRef } from 'react';
import type { View } from 'react-native';

/** For the view of a dialog: on a phone the screen reader follows what is drawn on top by itself. */
export function useDialogFocus(_open: boolean): RefObject<View | null> {
  return useRef<View>(null);
}
