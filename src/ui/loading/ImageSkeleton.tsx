import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoopingView } from '#/platform/drawing/LoopingView';
import { colors } from '#/ui/theme/colors';
import { LightBand } from './LightBand';

interface Props {
  visible: boolean;
  style?: StyleProp<ViewStyle>;
  /** Not used: the card that it covers clips its corners. */
  borderRadius?: number;
}

const tiltedAt = (x: number) => `rotate(29.1252deg) translateX(${x}px)`;

/** Covers a card while its picture loads: a tilted band of light crosses a dark surface. */
export function ImageSkeleton({ visible, style }: Props) {
  if (!visible) return null;
  return (
    <View style={[styles.surface, style]}>
      <LoopingView from={tiltedAt(-240)} to={tiltedAt(240)} duration={1800} style={styles.track}>
        <LightBand opacity={0.12} />
      </LoopingView>
    </View>
  );
}

const styles = StyleSheet.create({
  surface: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    backgroundColor: colors.panel,
    pointerEvents: 'none',
  },
  track: { position: 'absolute', top: -64, left: 0, width: 240, height: 520, opacity: 0.7 },
});
