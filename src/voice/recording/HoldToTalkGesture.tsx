import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { keepFocus } from '#/platform/keyboard/keepFocus';
import { takeOverTouch } from '#/platform/touch/takeOverTouch';
import { vibrate } from '#/ui/controls/haptics';

/** Upwards from where the hold began. */
export const HOLD_TO_TALK_CANCEL_DISTANCE = 72;

interface Props {
  style?: StyleProp<ViewStyle>;
  /** No hold begins; one that has begun goes on. */
  disabled?: boolean;
  /** How long the finger must rest, in ms. */
  longPressDelay?: number;
  onShortPress?: () => void;
  onHoldStart: () => void;
  onHoldEnd: (cancelled: boolean) => void;
  onCancelStateChange?: (isInZone: boolean) => void;
  children?: ReactNode;
}

/** An area that is held to talk. The finger may leave it; slid upwards, it cancels. */
export function HoldToTalkGesture({
  style,
  disabled = false,
  longPressDelay = 0,
  onShortPress,
  onHoldStart,
  onHoldEnd,
  onCancelStateChange,
  children,
}: Props) {
  const holding = useRef<{ startY: number; isInZone: boolean }>(undefined);

  const begin = ({ absoluteY }: { absoluteY: number }) => {
    // A hold that can't begin is no tap either.
    takeOverTouch();
    if (disabled) return;
    holding.current = { startY: absoluteY, isInZone: false };
    onCancelStateChange?.(false);
    vibrate('Light');
    onHoldStart();
  };

  const move = ({ absoluteY }: { absoluteY: number }) => {
    const hold = holding.current;
    if (!hold) return;
    const isInZone = hold.startY - absoluteY >= HOLD_TO_TALK_CANCEL_DISTANCE;
    if (isInZone === hold.isInZone) return;
    hold.isInZone = isInZone;
    if (isInZone) vibrate('Light');
    onCancelStateChange?.(isInZone);
  };

  const finish = (_event: unknown, wasLifted: boolean) => {
    const hold = holding.current;
    if (!hold) return;
    holding.current = undefined;
    if (hold.isInZone) onCancelStateChange?.(false);
    vibrate('Light');
    onHoldEnd(hold.isInZone || !wasLifted);
  };

  // An area that goes away under the finger hears of no lift.
  const abandon = useEffectEvent(() => finish(undefined, false));
  useEffect(() => () => abandon(), []);

  const gesture = Gesture.Pan()
    .runOnJS(true)
    .activateAfterLongPress(longPressDelay || 1)
    .shouldCancelWhenOutside(false)
    .onStart(begin)
    .onUpdate(move)
    .onFinalize(finish);

  return (
    <GestureDetector gesture={gesture}>
      <View collapsable={false} style={style}>
        {children}
        {onShortPress && (
          <Pressable
            accessible={false}
            tabIndex={-1}
            onPress={() => !disabled && onShortPress()}
            style={StyleSheet.absoluteFill}
            {...keepFocus}
          />
        )}
      </View>
    </GestureDetector>
  );
}
