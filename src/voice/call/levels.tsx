/** What moves with the voices of a call. */
import { View } from 'react-native';
import Animated, { type CSSTransitionProperties, cubicBezier } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';
import type { VoiceCall } from './VoiceCall';

const BARS = [
  { rest: 0.22, reach: 0.88, middle: 0.75, sway: 0.25, pace: 22, phase: 0, ms: 110 },
  { rest: 0.3, reach: 1.28, middle: 0.7, sway: 0.3, pace: 14, phase: 1.1, ms: 180 },
  { rest: 0.2, reach: 0.96, middle: 0.78, sway: 0.22, pace: 26, phase: 2.2, ms: 125 },
] as const;

/** Each bar sways at a pace of its own, so that a steady voice doesn't freeze them. */
const valueAt = (level: number, { rest, reach, middle, sway, pace, phase }: (typeof BARS)[number]) =>
  rest + level ** 0.58 * reach * (middle + sway * Math.sin((pace * Date.now()) / 1000 + phase));

const following = (transitionDuration: number): CSSTransitionProperties => ({
  transitionProperty: ['height', 'opacity', 'transform'],
  transitionDuration,
  transitionTimingFunction: cubicBezier(0.67, 1, 0.001, 0),
});

export function LevelBars({ call, side }: { call: VoiceCall; side: 'user' | 'character' }) {
  const level = useStore(call.levels, (levels) => levels[side]);
  const heightOf = (value: number) => s(side === 'user' ? Math.max(4, 18 * value) : 2 + 8 * value);
  return (
    <View style={styles.bars}>
      {BARS.map((bar) => (
        <Animated.View
          key={bar.pace}
          style={[styles.bar, { height: heightOf(Math.min(1, valueAt(level, bar))) }, following(bar.ms)]}
        />
      ))}
    </View>
  );
}

/** Behind the character's picture. */
export function VoiceHalo({ call }: { call: VoiceCall }) {
  const level = useStore(call.levels, (levels) => levels.character);
  const halo = Math.min(1, (valueAt(level, BARS[1]) - 0.3) / 1.06);
  const size = { opacity: 0.15 * halo, transform: [{ scale: 1 + (132 / 102 - 1) * halo }] };
  return <Animated.View style={[styles.halo, size, following(180)]} />;
}

const styles = ScaledSheet.create({
  bars: { height: 18, flexDirection: 'row', alignItems: 'center', gap: 3 },
  bar: { width: 3, borderRadius: 2, backgroundColor: 'white' },
  halo: { position: 'absolute', width: 102, height: 102, borderRadius: 51, backgroundColor: 'white' },
});
