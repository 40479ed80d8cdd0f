import type { ComponentProps } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';

interface Props {
  icon: ComponentProps<typeof Icon>['icon'];
  label: string;
  onPress: () => void;
  size?: number;
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A small icon on a dark disc, which can be seen on any picture. */
export function RoundButton({ icon, label, onPress, size = 24, loading = false, style }: Props) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={loading}
      onPress={onPress}
      hitSlop={6}
      style={[styles.disc, { width: size, height: size }, loading && styles.busy, style]}
    >
      {loading ? <Loading size={size * 0.6} /> : <Icon icon={icon} size={Math.round(size * 0.55)} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', borderRadius: 999, backgroundColor: colors.scrim },
  busy: { opacity: 0.5 },
});
