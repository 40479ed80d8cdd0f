import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '#/i18n/useTranslation';
import { measureInAppWindow } from '#/platform/drawing/appWindow';
import { takeOverTouch } from '#/platform/touch/takeOverTouch';
import { useCloseWithPage } from '#/ui/useCloseWithPage';
import { Backdrop } from './Backdrop';
import BaseModal from './BaseModal';

export interface LongPressMenuOption {
  id: string;
  /** Says what the option does where its picture alone would not. */
  label?: string;
  /** A text, such as an emoji, or a ready element. */
  icon?: ReactNode;
  /** Drawn in place of the icon. */
  component?: ReactNode;
  color?: string;
  /** Degrees, clockwise from the right; used where the menu doesn't arrange its options itself. */
  angle?: number;
  /** From the centre of the control to that of the option. */
  distance?: number;
  onPress?: () => void;
}

interface Arrangement {
  autoArrange: boolean;
  startAngle: number;
  endAngle: number;
}

/** The direction of the option at `index`; the arc is divided so that a full circle never meets itself. */
export function optionAngle(options: LongPressMenuOption[], index: number, arrangement: Arrangement): number {
  const { autoArrange, startAngle, endAngle } = arrangement;
  const own = options[index]?.angle;
  if (!autoArrange && own !== undefined) return own;
  const span = endAngle - startAngle;
  return startAngle + (options.length === 1 ? span / 2 : (span / options.length) * index);
}

interface LongPressMenuProps extends Partial<Arrangement> {
  /** A control that hears of held keys itself is given the way to open the menu. */
  children: ReactNode | ((openMenu: () => void) => ReactNode);
  options: LongPressMenuOption[];
  onSelect?: (option: LongPressMenuOption) => void;
  onOpen?: () => void;
  onClose?: () => void;
  radius?: number;
  disabled?: boolean;
  optionSize?: number;
  overlayColor?: string;
}

/** A long press on the control inside fans round buttons out around it. */
export function LongPressMenu({
  children,
  options,
  onSelect,
  onOpen,
  onClose,
  radius = 80,
  disabled = false,
  optionSize = 50,
  autoArrange = true,
  startAngle = -90,
  endAngle = 270,
  overlayColor = 'rgba(0, 0, 0, 0.5)',
}: LongPressMenuProps) {
  const { t } = useTranslation();
  const name = useId();
  const control = useRef<View>(null);
  const [center, setCenter] = useState<{ x: number; y: number }>();
  /** 1 while the fan is open; it runs to 0 when it closes. */
  const fan = useSharedValue(1);
  const closing = useRef(false);
  const chosen = useRef<LongPressMenuOption>(undefined);

  const open = () => {
    measureInAppWindow(control.current, ({ x, y, width, height }) => {
      closing.current = false;
      chosen.current = undefined;
      fan.set(1);
      setCenter({ x: x + width / 2, y: y + height / 2 });
      onOpen?.();
    });
  };

  const openUnderFinger = () => {
    takeOverTouch();
    open();
  };

  const finish = () => {
    setCenter(undefined);
    onClose?.();
    chosen.current?.onPress?.();
    if (chosen.current) onSelect?.(chosen.current);
  };

  // Only the first tap counts: a second one would run an option's action again.
  const close = (option?: LongPressMenuOption) => {
    if (closing.current) return;
    closing.current = true;
    chosen.current = option;
    fan.set(
      withTiming(0, { duration: 200 }, (finished) => {
        if (finished) scheduleOnRN(finish);
      }),
    );
  };

  useCloseWithPage(!!center, close);

  const longPress = Gesture.LongPress()
    .enabled(!disabled)
    .onStart(() => {
      scheduleOnRN(openUnderFinger);
    });

  return (
    <>
      <GestureDetector gesture={longPress} touchAction="auto">
        <View ref={control} collapsable={false}>
          {typeof children === 'function' ? children(open) : children}
        </View>
      </GestureDetector>
      <BaseModal
        aria-label={t('More options')}
        portalName={name}
        open={!!center}
        onClose={() => close()}
        backgroundColor={overlayColor}
      >
        <Backdrop onPress={() => close()} />
        {center &&
          options.map((option, index) => (
            <Option
              key={option.id}
              option={option}
              delay={index * 30}
              angle={optionAngle(options, index, { autoArrange, startAngle, endAngle })}
              distance={option.distance ?? radius}
              size={optionSize}
              center={center}
              fan={fan}
              onPress={() => close(option)}
            />
          ))}
      </BaseModal>
    </>
  );
}

interface OptionProps {
  option: LongPressMenuOption;
  delay: number;
  angle: number;
  distance: number;
  size: number;
  center: { x: number; y: number };
  fan: SharedValue<number>;
  onPress: () => void;
}

function Option({ option, delay, angle, distance, size, center, fan, onPress }: OptionProps) {
  const out = useSharedValue(0);
  useEffect(() => {
    out.set(withDelay(delay, withSpring(1, { mass: 1, stiffness: 447, damping: 22 })));
  }, [out, delay]);

  const radians = (angle * Math.PI) / 180;
  const [dx, dy] = [Math.cos(radians) * distance, Math.sin(radians) * distance];
  const place = useAnimatedStyle(() => {
    const at = out.get() * fan.get();
    return { transform: [{ scale: at }, { translateX: dx * at }, { translateY: dy * at }] };
  });

  const content = option.component ?? option.icon;
  return (
    <Animated.View
      style={[
        styles.disc,
        {
          left: center.x - size / 2,
          top: center.y - size / 2,
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: option.color ?? '#fff',
        },
        place,
      ]}
    >
      <Pressable
        role="button"
        aria-label={option.label}
        onPress={onPress}
        style={({ pressed }) => [styles.touchArea, pressed && styles.pressed]}
      >
        {typeof content === 'string' ? <Text style={styles.icon}>{content}</Text> : content}
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', overflow: 'hidden' },
  touchArea: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  icon: { fontSize: 28 },
});
