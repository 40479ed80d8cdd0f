import { useEffect, useRef, useState } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { s } from '#/ui/theme/ScaledSheet';
import { normalizeMeteringToAmp, voiceFrame, waitingFrame } from './metering';

const BAR = { width: PixelRatio.roundToNearestPixel(1.5), gap: 5, least: 5, most: 16 };
const COUNT = Math.floor((s(241) + BAR.gap) / (BAR.width + BAR.gap));
const WAITING_TICK_MS = 200;
/** What is quieter is no voice. */
const VOICE = 0.08;

/** No history of the sound: bars here and there jump to its loudness, and fall back. */
export function RecordingWaveform({ isRecording, metering }: { isRecording: boolean; metering?: number }) {
  const [amplitudes, setAmplitudes] = useState(() => Array<number>(COUNT).fill(0));
  const hasHeardVoice = useRef(false);

  useEffect(() => {
    if (!isRecording) return;
    hasHeardVoice.current = false;
    const start = Date.now();
    const timer = setInterval(() => {
      if (!hasHeardVoice.current) setAmplitudes(waitingFrame(COUNT, (Date.now() - start) / 1000));
    }, WAITING_TICK_MS);
    return () => clearInterval(timer);
  }, [isRecording]);

  useEffect(() => {
    const amplitude = normalizeMeteringToAmp(metering);
    if (!isRecording || amplitude < VOICE) return;
    hasHeardVoice.current = true;
    setAmplitudes(voiceFrame(COUNT, amplitude));
  }, [isRecording, metering]);

  return (
    <View style={styles.track}>
      {amplitudes.map((amplitude, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
        <WaveBar key={place} amplitude={amplitude} />
      ))}
    </View>
  );
}

/** One that is not lit finishes its fall. */
function WaveBar({ amplitude }: { amplitude: number }) {
  const shown = useSharedValue(0);
  useEffect(() => {
    if (amplitude === 0) return;
    shown.set(
      withSequence(
        withTiming(amplitude, { duration: 120, easing: Easing.out(Easing.quad) }),
        withTiming(0, { duration: 220, easing: Easing.inOut(Easing.quad) }),
      ),
    );
  }, [amplitude, shown]);
  const height = useAnimatedStyle(() => ({
    transform: [{ scaleY: (BAR.least + shown.get() * (BAR.most - BAR.least)) / BAR.most }],
  }));
  return <Animated.View style={[styles.bar, height]} />;
}

const styles = StyleSheet.create({
  track: { height: BAR.most + 8, flexDirection: 'row', alignItems: 'center', gap: BAR.gap },
  bar: { width: BAR.width, height: BAR.most, borderRadius: 2, backgroundColor: 'white' },
});
