import { Children, Fragment, type ReactNode, type Ref } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '#/ui/theme/colors';

interface Props {
  /** The icons; each may take its own taps. */
  children?: ReactNode;
  onPress?: () => void;
  theme?: 'dark' | 'light';
  /** The thin light outline with its glow. */
  shadow?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
  /** What a tap on the capsule does, for those who don't see its icon. */
  'aria-label'?: string;
}

/** The capsule in which the icons of a header sit: a circle around one, dividers between several. */
export function WexlyHeaderButton({
  children,
  onPress,
  theme = 'dark',
  shadow = true,
  style,
  ref,
  'aria-label': label,
}: Props) {
  const icons = Children.toArray(children);
  if (icons.length === 0) return null;
  return (
    <Pressable
      ref={ref}
      onPress={onPress}
      role={onPress && 'button'}
      aria-label={label}
      accessible={Boolean(onPress)}
      tabIndex={onPress ? 0 : -1}
      style={[styles.capsule, styles[theme], icons.length > 1 && styles.several, style]}
    >
      {shadow && <View style={styles.outline} />}
      {icons.map((icon, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the icons have no other identity
        <Fragment key={i}>
          {i > 0 && <View style={styles.divider} />}
          {icon}
        </Fragment>
      ))}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 30,
    minHeight: 30,
    borderRadius: 60,
  },
  dark: { backgroundColor: colors.shade },
  light: { backgroundColor: colors.surface },
  several: { paddingHorizontal: 6 },
  outline: {
    position: 'absolute',
    inset: -0.5,
    borderRadius: 60,
    borderWidth: 0.5,
    borderColor: 'rgba(255,255,255,0.4)',
    boxShadow: '0 0 2px rgba(255, 255, 255, 0.7)',
    pointerEvents: 'none',
  },
  divider: { width: 1, height: 10, marginHorizontal: 6, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
});
