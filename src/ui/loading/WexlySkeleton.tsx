import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoopingView } from '#/platform/drawing/LoopingView';
import { LightBand } from './LightBand';

interface Props {
  /** The size and corner radius of the line that it stands for. */
  style?: StyleProp<ViewStyle>;
  /** Of one sweep, in ms. */
  duration?: number;
}

/** Stands for a line of text or a control that's loading: a band of light crosses a faint bar. */
export function WexlySkeleton({ style, duration = 1200 }: Props) {
  const [width, setWidth] = useState(0);
  const band = Math.max(width * 0.35, 44);
  return (
    <View style={[styles.bar, style]} onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      {width > 0 && (
        <LoopingView
          from={`translateX(${-band}px)`}
          to={`translateX(${width + band}px)`}
          duration={duration}
          style={[styles.band, { width: band }]}
        >
          <LightBand opacity={0.24} />
        </LoopingView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 12, borderRadius: 6, overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.12)' },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0 },
});
