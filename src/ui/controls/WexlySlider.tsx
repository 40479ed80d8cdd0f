import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  ReduceMotion,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { colors } from '#/ui/theme/colors';
import { LONGEST_TAP_MS, sliderRole, TAP_SLOP } from './sliderRole';

interface SliderRange {
  min: number;
  max: number;
  step: number;
}

/** Over a range of a few steps the thumb moves in hundredths. */
function effectiveStep({ min, max, step }: SliderRange): number {
  'worklet';
  return max - min <= 3 * step ? 0.01 : step;
}

/** The value under a point of the track. Steps count from 0, so the ends need not be steps. */
export function calculateValue(x: number, width: number, range: SliderRange): number {
  'worklet';
  const { min, max } = range;
  const step = effectiveStep(range);
  const raw = (Math.min(Math.max(x, 0), width) / width) * (max - min) + min;
  const snapped = step === 0 ? raw : Math.round(raw / step) * step;
  return Math.round(snapped * 1_000_000) / 1_000_000;
}

interface WexlySliderProps {
  value?: number;
  min?: number;
  max?: number;
  /** 0 moves without steps. */
  step?: number;
  onValueChange?: (value: number) => void;
  disabled?: boolean;
  /** Shows the value above the thumb while it changes. */
  showTip?: boolean;
  toolTipRender?: (value: number) => ReactNode;
  /** Drawn as it is, from the middle line of the track downwards. */
  thumb?: ReactNode;
  /** Fills a round thumb. */
  handlerRender?: (value: number) => ReactNode;
  color?: string;
  trackStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  'aria-label'?: string;
}

export function WexlySlider({
  value = 0,
  min = 0,
  max = 100,
  step = 1,
  onValueChange,
  disabled = false,
  showTip = false,
  toolTipRender,
  thumb,
  handlerRender,
  color = 'white',
  trackStyle,
  style,
  'aria-label': label,
}: WexlySliderProps) {
  const translateX = useSharedValue(0);
  const startX = useSharedValue(0);
  const fingerX = useSharedValue(0);
  const width = useSharedValue(0);
  const isGestureActive = useSharedValue(false);
  const tooltipOpacity = useSharedValue(0);

  const [currentVal, setCurrentVal] = useState(value);
  const [followed, setFollowed] = useState(value);
  if (!Object.is(followed, value)) {
    setFollowed(value);
    setCurrentVal(value);
  }

  const report = (next: number) => {
    setCurrentVal(next);
    onValueChange?.(next);
  };

  useAnimatedReaction(
    () => ({ active: isGestureActive.get(), trackWidth: width.get() }),
    ({ active, trackWidth }) => {
      if (!active && trackWidth > 0) translateX.set((trackWidth * (value - min)) / (max - min));
    },
    [value, min, max],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: it flashes because these two changed
  useEffect(() => {
    // The tip says something, so it shows its time even where motion is reduced.
    const fade = { duration: 200, reduceMotion: ReduceMotion.Never };
    const hide = withDelay(600, withTiming(0, fade), ReduceMotion.Never);
    tooltipOpacity.set(withSequence(ReduceMotion.Never, withTiming(1, fade), hide));
  }, [value, disabled]);

  const moveThumb = (x: number) => {
    'worklet';
    const next = calculateValue(x, width.get(), { min, max, step });
    translateX.set((width.get() * (next - min)) / (max - min));
    scheduleOnRN(report, next);
  };

  // The finger's travel is counted from the touch: the gesture's own count leaves out its first points.
  const drag = Gesture.Pan()
    .enabled(!disabled)
    .activeOffsetX([-2, 2])
    .onBegin((event) => {
      startX.set(translateX.get());
      fingerX.set(event.absoluteX);
      isGestureActive.set(true);
      tooltipOpacity.set(withTiming(1));
    })
    .onUpdate((event) => moveThumb(startX.get() + event.absoluteX - fingerX.get()))
    .onFinalize(() => {
      tooltipOpacity.set(withTiming(0));
      isGestureActive.set(false);
    });

  const tap = Gesture.Tap()
    .enabled(!disabled)
    .maxDeltaY(TAP_SLOP)
    .maxDuration(LONGEST_TAP_MS)
    .onEnd((event) => {
      translateX.set(event.x);
      scheduleOnRN(report, calculateValue(event.x, width.get(), { min, max, step }));
    });

  const position = useAnimatedStyle(() => ({
    transform: [{ translateX: Math.min(Math.max(translateX.get(), 0), width.get()) }],
  }));
  const tipFade = useAnimatedStyle(() => ({ opacity: tooltipOpacity.get() }));

  const keyStep = effectiveStep({ min, max, step }) || (max - min) / 100;
  const next = (direction: number) => currentVal + direction * keyStep;

  const knob = handlerRender ? (
    <View style={styles.roundKnob}>{handlerRender(currentVal)}</View>
  ) : (
    <View style={styles.plainKnob}>
      <View style={styles.grip} />
      <View style={styles.grip} />
    </View>
  );

  return (
    <View
      {...sliderRole({ label, value: currentVal, min, max, disabled, next, onChange: report })}
      onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
      style={[styles.control, style]}
    >
      <GestureDetector gesture={tap} touchAction="pan-y">
        <View style={styles.trackTouchArea}>
          <View style={[styles.track, trackStyle]}>
            <Animated.View style={[styles.parts, position]}>
              <View style={[styles.part, trackStyle, { backgroundColor: color }]} />
              <View style={[styles.part, trackStyle, styles.rest]} />
            </Animated.View>
          </View>
        </View>
      </GestureDetector>

      <GestureDetector gesture={drag} touchAction="pan-y">
        <Animated.View style={[styles.thumbTouchArea, position]}>
          {thumb ? <View style={styles.thumbBox}>{thumb}</View> : knob}
        </Animated.View>
      </GestureDetector>

      {showTip && (
        <Animated.View style={[styles.tipLine, position, tipFade]}>
          <View style={styles.tip}>
            {toolTipRender ? (
              toolTipRender(currentVal)
            ) : (
              <View style={styles.tipPill}>
                <Text style={styles.tipText}>{currentVal}</Text>
              </View>
            )}
          </View>
        </Animated.View>
      )}
    </View>
  );
}

const HEIGHT = 26;
const TRACK_HEIGHT = 6;
const KNOB_WIDTH = 20;
const KNOB_HEIGHT = 24;
/** How far a touch area reaches past what is drawn. */
const REACH = 15;

const styles = StyleSheet.create({
  control: { width: '100%', height: HEIGHT },
  trackTouchArea: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: HEIGHT / 2 - TRACK_HEIGHT / 2 - REACH,
    height: TRACK_HEIGHT + 2 * REACH,
    justifyContent: 'center',
  },
  track: { height: TRACK_HEIGHT, borderRadius: 8, overflow: 'hidden' },
  // Both parts, each as long as the track, side by side: moving them moves their border.
  parts: { flexDirection: 'row', width: '200%', marginLeft: '-100%' },
  part: { flex: 1, height: TRACK_HEIGHT },
  rest: { backgroundColor: colors.surfaceBright },
  thumbTouchArea: {
    position: 'absolute',
    left: -KNOB_WIDTH / 2 - REACH,
    top: HEIGHT / 2 - KNOB_HEIGHT / 2 - REACH,
    width: KNOB_WIDTH + 2 * REACH,
    height: KNOB_HEIGHT + 2 * REACH,
    alignItems: 'center',
    justifyContent: 'center',
  },
  thumbBox: {
    position: 'absolute',
    left: KNOB_WIDTH / 2 + REACH,
    top: KNOB_HEIGHT / 2 + REACH,
    width: KNOB_WIDTH,
    height: KNOB_HEIGHT,
  },
  roundKnob: { width: KNOB_WIDTH, height: KNOB_WIDTH, borderRadius: KNOB_WIDTH / 2, overflow: 'hidden' },
  plainKnob: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    width: KNOB_WIDTH,
    height: KNOB_HEIGHT,
    borderRadius: 8,
    backgroundColor: 'white',
    boxShadow: '0 1px 4px rgba(29, 20, 24, 0.45)',
  },
  grip: { width: 1.5, height: 8, borderRadius: 1, backgroundColor: 'rgba(156, 72, 68, 0.6)' },
  tipLine: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: HEIGHT / 2 + 10,
    alignItems: 'flex-start',
    pointerEvents: 'none',
  },
  tip: { transform: [{ translateX: '-50%' }] },
  tipPill: {
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 10,
    backgroundColor: 'rgba(29, 20, 24, 0.9)',
  },
  tipText: { color: colors.text, fontSize: 10 },
});
