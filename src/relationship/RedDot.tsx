import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { BadgeDot } from '#/ui/icons/BadgeDot';

/** Something waits behind what it stands on. */
export const RedDot = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <BadgeDot style={[styles.dot, style]} />
);

const styles = StyleSheet.create({ dot: { width: 6, height: 6, backgroundColor: '#F35757' } });
