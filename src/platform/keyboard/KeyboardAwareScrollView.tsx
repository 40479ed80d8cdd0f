import type { Ref } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';
import {
  type KeyboardAwareScrollViewRef,
  KeyboardAwareScrollView as NativeView,
} from 'react-native-keyboard-controller';

export interface KeyboardAwareScrollViewProps extends ScrollViewProps {
  /** How far above the keyboard the focused input is kept. */
  bottomOffset?: number;
  ref?: Ref<ScrollView>;
}

/** A scroll view for forms: it makes room for the keyboard and keeps the focused input above it. */
export function KeyboardAwareScrollView({ ref, ...props }: KeyboardAwareScrollViewProps) {
  return (
    <NativeView keyboardShouldPersistTaps="handled" {...props} ref={ref as Ref<KeyboardAwareScrollViewRef>} />
  );
}
