import { Fragment, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '#/ui/theme/colors';
import { useScreenFocus } from '#/ui/useScreenFocus';
import { getCountDownTime } from './formatting';

const secondsUntil = (end: number) => Math.max(0, Math.floor((end - Date.now()) / 1000));

/** Whole seconds until an instant in milliseconds. It rests on a covered screen, and is right again at once. */
export function useSecondsUntil(end: number): number {
  const [seconds, setSeconds] = useState(() => secondsUntil(end));
  const isTicking = useScreenFocus() && seconds > 0;
  useEffect(() => {
    if (!isTicking) return;
    const tick = () => setSeconds(secondsUntil(end));
    tick();
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, [isTicking, end]);
  return seconds;
}

interface Props {
  seconds: number;
  /** "04h" rather than "4h". */
  isPadded?: boolean;
  boxStyle: StyleProp<ViewStyle>;
  textStyle: StyleProp<TextStyle>;
}

export function CountdownBoxes({ seconds, isPadded, boxStyle, textStyle }: Props) {
  return (
    <View role="timer" style={styles.row}>
      {Object.entries(getCountDownTime(seconds)).map(([unit, amount], index) => (
        <Fragment key={unit}>
          {index > 0 && (
            <Text maxFontSizeMultiplier={1.2} style={[styles.text, textStyle]}>
              :
            </Text>
          )}
          <View style={[styles.box, boxStyle]}>
            <Text
              maxFontSizeMultiplier={1.2}
              style={[styles.text, textStyle]}
            >{`${isPadded ? amount : Number(amount)}${unit}`}</Text>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 4,
    backgroundColor: colors.shadeMedium,
  },
  text: { color: colors.text, fontVariant: ['tabular-nums'] },
});
