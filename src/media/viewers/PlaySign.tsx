import Play from 'lucide-react-native/icons/play';
import { StyleSheet, View } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';

/** Says that a still is a video. */
export function PlaySign({ size }: { size: number }) {
  return (
    <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }]}>
      <Icon icon={Play} size={size * 0.5} isFilled />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
    pointerEvents: 'none',
  },
});
