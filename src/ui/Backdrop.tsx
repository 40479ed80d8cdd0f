import { Pressable, StyleSheet } from 'react-native';

interface Props {
  color?: string;
  /** Without it a tap goes nowhere: not to what lies beneath either. */
  onPress?: () => void;
}

/** Covers what lies behind a panel. The keyboard and screen readers pass it by: they have the panel's buttons. */
export function Backdrop({ color, onPress }: Props) {
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={onPress}
      style={[styles.fill, { backgroundColor: color }]}
      testID="backdrop"
    />
  );
}

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, cursor: 'auto' },
});
