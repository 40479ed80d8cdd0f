import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '#/i18n/useTranslation';
import { LONGEST_TAP_MS, sliderRole, TAP_SLOP } from '#/ui/controls/sliderRole';
import { colors } from '#/ui/theme/colors';
import {
  buildScale,
  calculateValue,
  formatValue,
  getVisualXForValue,
  nextValue,
  type Segment,
  THUMB_WIDTH_S,
} from './sliderScale';

interface Props {
  /** In K, as all values here. */
  value?: number;
  min?: number;
  max?: number;
  step?: number;
  segments?: Segment[];
  /** Once for each gesture: when a drag ends, and when the track is tapped. */
  onValueChange?: (value: number) => void;
  /** Drawn around the thumb's centre. */
  thumb?: ReactNode;
  showTip?: boolean;
  /** The left end names `minMemory`. Values below it can be chosen all the same. */
  showMinMemory?: boolean;
  minMemory?: number;
  color?: string;
  trackStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  'aria-label'?: string;
}

/** The slider for memory sizes. They span a wide range, so each segment has a share of the track of its own. */
export function WexlySliderNew({
  value = 0,
  min = 0,
  max = 100,
  step = 1,
  segments,
  onValueChange,
  thumb,
  showTip = false,
  showMinMemory = false,
  minMemory = 0,
  color = 'white',
  trackStyle,
  style,
  'aria-label': label,
}: Props) {
  const { t } = useTranslation();
  const scale = buildScale(min, max, step, segments);
  const width = useSharedValue(0);
  const shown = useSharedValue(value);
  const isDragging = useSharedValue(false);
  /** From the finger to the thumb's centre. */
  const grip = useSharedValue(0);
  const report = (next: number) => onValueChange?.(next);
  const [ended, setEnded] = useState(0);
  const finish = (next: number) => {
    report(next);
    setEnded((count) => count + 1);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: after a gesture the thumb goes where the caller says
  useEffect(() => {
    if (!isDragging.get()) shown.set(value);
  }, [value, ended, isDragging, shown]);

  const x = useDerivedValue(() => (width.get() ? getVisualXForValue(shown.get(), width.get(), scale) : 0));
  const moveTo = (position: number) => {
    'worklet';
    const next = calculateValue(position, width.get(), scale);
    shown.set(next);
    return next;
  };

  const drag = Gesture.Pan()
    .activeOffsetX([-2, 2])
    .onBegin((event) => {
      grip.set(x.get() - event.absoluteX);
      isDragging.set(true);
    })
    .onUpdate((event) => {
      moveTo(event.absoluteX + grip.get());
    })
    // The page may have taken the finger for a scroll, which moves nothing here.
    .onFinalize(() => {
      isDragging.set(false);
      scheduleOnRN(finish, shown.get());
    });
  const tap = Gesture.Tap()
    .maxDeltaY(TAP_SLOP)
    .maxDuration(LONGEST_TAP_MS)
    .onEnd((event) => scheduleOnRN(finish, moveTo(event.x)));

  const atThumb = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }));
  const overThumb = useAnimatedStyle(() => ({
    transform: [
      { translateX: Math.max(0, Math.min(x.get() - BUBBLE_WIDTH / 2, width.get() - BUBBLE_WIDTH)) },
    ],
  }));

  return (
    <View style={[styles.slider, style]}>
      {showTip && (
        <Animated.View aria-hidden style={[styles.bubble, overThumb]}>
          <Svg width={40} height={23} style={styles.bubbleShape}>
            <Path
              d="M6 0h28a6 6 0 0 1 6 6v6a6 6 0 0 1-6 6h-9l-5 5-5-5H6a6 6 0 0 1-6-6V6a6 6 0 0 1 6-6Z"
              fill={colors.shadeMedium}
            />
          </Svg>
          <ShownValue shown={shown} first={value} />
        </Animated.View>
      )}
      <View
        {...sliderRole({
          label,
          value,
          min,
          max,
          next: (way) => nextValue(value, way, scale),
          onChange: report,
        })}
        aria-valuetext={formatValue(value)}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={styles.control}
      >
        <GestureDetector gesture={tap} touchAction="pan-y">
          <View style={styles.trackTouchArea}>
            <View style={[styles.track, trackStyle]}>
              <Animated.View style={[styles.filled, trackStyle, { backgroundColor: color }, atThumb]} />
            </View>
          </View>
        </GestureDetector>
        <GestureDetector gesture={drag} touchAction="pan-y">
          <Animated.View style={[styles.thumbTouchArea, atThumb]}>{thumb}</Animated.View>
        </GestureDetector>
      </View>
      <View style={styles.ends}>
        <Text style={styles.end}>
          {showMinMemory ? t('Min memory limit {{min}}K', { min: minMemory }) : formatValue(min)}
        </Text>
        <Text style={styles.end}>{formatValue(max)}</Text>
      </View>
    </View>
  );
}

/** The only thing that is drawn again during a drag. */
function ShownValue({ shown, first }: { shown: SharedValue<number>; first: number }) {
  const [value, setValue] = useState(first);
  useAnimatedReaction(
    () => shown.get(),
    (now) => scheduleOnRN(setValue, now),
  );
  return <Text style={styles.bubbleText}>{formatValue(value)}</Text>;
}

const TRACK_HEIGHT = 6;
const BUBBLE_WIDTH = 46;
/** How far a touch area reaches past what is drawn. */
const REACH = 15;
const HEIGHT = THUMB_WIDTH_S + 2 * REACH;

const styles = StyleSheet.create({
  slider: { width: '100%' },
  bubble: { width: BUBBLE_WIDTH, height: 18, marginBottom: -6, justifyContent: 'center' },
  bubbleShape: { position: 'absolute', top: 0, left: 3 },
  bubbleText: { fontSize: 12, textAlign: 'center', color: colors.text },
  control: { height: HEIGHT },
  trackTouchArea: { flex: 1, justifyContent: 'center' },
  track: { height: TRACK_HEIGHT, borderRadius: 8, overflow: 'hidden', backgroundColor: colors.surfaceBright },
  filled: { width: '100%', height: TRACK_HEIGHT, marginLeft: '-100%' },
  thumbTouchArea: {
    position: 'absolute',
    left: -HEIGHT / 2,
    width: HEIGHT,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginTop: -10, pointerEvents: 'none' },
  end: { maxWidth: '50%', fontSize: 12, color: colors.textSecondary },
});
