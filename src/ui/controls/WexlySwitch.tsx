import { Pressable } from 'react-native';
import Animated, { type CSSTransitionProperties, cubicBezier } from 'react-native-reanimated';
import { ScaledSheet, s } from '#/ui/theme/ScaledSheet';

interface Props {
  value?: boolean;
  /** Asks for the other value; the switch moves once it's given back as `value`. */
  onChange: (value: boolean) => void;
  containerOnColor?: string;
  containerOffColor?: string;
  testID?: string;
  'aria-label'?: string;
}

const sliding: CSSTransitionProperties = {
  transitionProperty: 'transform',
  transitionDuration: 100,
  transitionTimingFunction: cubicBezier(0.45, 0, 0.55, 1),
};

export function WexlySwitch({
  value = false,
  onChange,
  containerOnColor = 'rgba(255, 255, 255, 0.2)',
  containerOffColor = 'rgba(0, 0, 0, 0.3)',
  testID,
  'aria-label': label,
}: Props) {
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={label}
      onPress={() => onChange(!value)}
      hitSlop={12}
      style={[styles.track, { backgroundColor: value ? containerOnColor : containerOffColor }]}
      testID={testID}
    >
      <Animated.View
        style={[
          styles.knob,
          { backgroundColor: value ? '#FFFFFF' : 'rgba(255, 255, 255, 0.3)' },
          { transform: [{ translateX: value ? s(18) : 0 }] },
          sliding,
        ]}
      />
    </Pressable>
  );
}

const styles = ScaledSheet.create({
  track: { width: 38, height: 20, padding: 2, borderRadius: 26.25 },
  knob: { width: 16, height: 16, borderRadius: 8 },
});
