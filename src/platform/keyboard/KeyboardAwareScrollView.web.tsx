import { useEffect, useImperativeHandle, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import type { KeyboardAwareScrollViewProps } from './KeyboardAwareScrollView';
import { useKeyboard } from './useKeyboard';

export function KeyboardAwareScrollView({
  bottomOffset = 0,
  ref,
  children,
  ...props
}: KeyboardAwareScrollViewProps) {
  const view = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => view.current!);
  const { keyboardHeight, windowHeight } = useKeyboard();

  useEffect(() => {
    if (keyboardHeight === 0) return;
    const scroller: HTMLElement = view.current!.getScrollableNode();
    const reveal = () => {
      const input = document.activeElement;
      if (!input || !scroller.contains(input)) return;
      const { top, bottom } = input.getBoundingClientRect();
      const covered = bottom - (windowHeight - keyboardHeight - bottomOffset);
      // An input that is higher than the room keeps its beginning in sight; the browser follows the cursor.
      const distance = Math.min(covered, top - scroller.getBoundingClientRect().top);
      if (distance > 0) scroller.scrollTop += distance;
    };
    reveal();
    scroller.addEventListener('focusin', reveal);
    return () => scroller.removeEventListener('focusin', reveal);
  }, [keyboardHeight, windowHeight, bottomOffset]);

  return (
    <ScrollView keyboardShouldPersistTaps="handled" {...props} ref={view}>
      {children}
      {keyboardHeight > 0 && <View style={{ height: keyboardHeight }} />}
    </ScrollView>
  );
}
