import type { ComponentProps, Ref } from 'react';
import { Pressable, type StyleProp, StyleSheet, type View, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/icons/Icon';

interface Props {
  icon: ComponentProps<typeof Icon>['icon'];
  /** What the button does, for those who don't see its icon. */
  label: string;
  onPress?: () => void;
  /** The square that takes taps; the icon fills three quarters of it. */
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<View>;
}

export function IconButton({ icon, label, onPress, size = 32, color, style, testID, ref }: Props) {
  return (
    <Pressable
      ref={ref}
      role="button"
      aria-label={label}
      onPress={onPress}
      hitSlop={Math.max(0, (44 - size) / 2)}
      style={[styles.button, { width: size, height: size }, style]}
      testID={testID}
    >
      <Icon icon={icon} size={size * 0.75} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
});
