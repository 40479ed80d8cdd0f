import type { Ref } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';

interface Props {
  color?: string;
  /** Without it a tap goes nowhere: not to what lies beneath either. */
  onPress?: () => void;
  /**
   * What a tap does, where nothing else does it. Otherwise the keyboard and screen readers pass it by: they have
   * the panel's buttons.
   */
  label?: string;
  ref?: Ref<View>;
}

/** Covers what lies behind a panel. */
export function Backdrop({ color, onPress, label, ref }: Props) {
  return (
    <Pressable
      ref={ref}
      {...(label ? { role: 'button', 'aria-label': label } : { accessible: false, tabIndex: -1 })}
      onPress={onPress}
      style={[styles.fill, { backgroundColor: color }]}
      testID="backdrop"
    />
  );
}

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, cursor: 'auto' },
});
