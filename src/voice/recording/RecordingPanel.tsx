import { useEffect } from 'react';
import { Text, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Defs, Ellipse, RadialGradient, Stop } from 'react-native-svg';
import { useStore } from 'zustand';
import { useTranslation } from '#/i18n/useTranslation';
import { darken } from '#/ui/theme/colorMath';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';
import type { HoldToTalk } from './HoldToTalk';
import { normalizeMeteringToAmp } from './metering';
import { RecordingWaveform } from './RecordingWaveform';

interface Props {
  hold: HoldToTalk;
  /** The character's. */
  color?: string | null;
}

/** Lies over the foot of its parent while somebody talks. It takes no touches: the finger keeps its hold. */
export function RecordingPanel({ hold, color }: Props) {
  const { t } = useTranslation();
  const { isRecording, metering, cancelZone } = useStore(hold.store);
  return (
    <View testID={isRecording ? 'recording' : undefined} style={styles.panel}>
      <Halo color={darken(color || colors.base, 1)} level={normalizeMeteringToAmp(metering)} />
      <Text role="status" style={[styles.status, cancelZone && styles.cancelling]}>
        {cancelZone ? t('Release to cancel') : t('Release to send, Swipe up to cancel')}
      </Text>
      <RecordingWaveform isRecording={isRecording} metering={metering} />
    </View>
  );
}

/** Breathes, and swells with the voice. */
function Halo({ color, level }: { color: string; level: number }) {
  const pulse = useSharedValue(0);
  const swell = useSharedValue(0);
  useEffect(() => {
    pulse.set(withRepeat(withTiming(1, { duration: 1600, easing: Easing.inOut(Easing.quad) }), -1, true));
  }, [pulse]);
  useEffect(() => swell.set(withTiming(level, { duration: 140 })), [swell, level]);
  const size = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.15 * pulse.get() + swell.get() }] }));
  return (
    <Animated.View style={[styles.halo, size]}>
      <Svg width="100%" height="100%" viewBox="0 0 2 2" preserveAspectRatio="none">
        <Defs>
          <RadialGradient id="recordingHalo">
            <Stop offset={0.45} stopColor={color} stopOpacity={0.95} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Ellipse cx={1} cy={1} rx={1} ry={1} fill="url(#recordingHalo)" />
      </Svg>
    </Animated.View>
  );
}

const styles = ScaledSheet.create({
  panel: {
    position: 'absolute',
    left: 8,
    right: 12,
    bottom: 0,
    height: 118,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  halo: { position: 'absolute', width: 469, height: 293 },
  status: { color: colors.text, fontSize: 12, lineHeight: 20, opacity: 0.9, textAlign: 'center' },
  cancelling: { color: colors.accentLight },
});
