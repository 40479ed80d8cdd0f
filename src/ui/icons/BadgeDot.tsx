import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

/** Says that there is something new behind what it stands on. */
export const BadgeDot = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.dot, style]} testID="dot" />
);

const styles = ScaledSheet.create({
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: '#FF3B30',
    pointerEvents: 'none',
  },
});
