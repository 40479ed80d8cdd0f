import { type ReactNode, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import Animated, { type CSSTransitionProperties } from 'react-native-reanimated';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

const LONG_PRESS_MS = 500;

const easing = (transitionDuration: number): CSSTransitionProperties => ({
  transitionProperty: ['opacity', 'transform'],
  transitionDuration,
});

export interface RosePressableProps {
  label: string;
  /** Makes a pill of the button, which tells the price. */
  expandedLabel?: string;
  hasRipple?: boolean;
  onPress: () => void;
  onLongPress: () => void;
  children: ReactNode;
}

/** What a gift is pressed by. A touch that is held, is cancelled or ends beside it is no press. */
export function RosePressable({
  label,
  expandedLabel,
  hasRipple = true,
  onPress,
  onLongPress,
  children,
}: RosePressableProps) {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <Pressable
      role="button"
      aria-label={expandedLabel ? `${label}, ${expandedLabel}` : label}
      delayLongPress={LONG_PRESS_MS}
      pressRetentionOffset={0}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      onPress={onPress}
      onLongPress={() => {
        // What opens now takes the focus: the button never hears a held key come up.
        setIsPressed(false);
        onLongPress();
      }}
    >
      <Animated.View
        style={[styles.button, !!expandedLabel && styles.pill, easing(120), isPressed && styles.pressed]}
      >
        {hasRipple && (
          <Animated.View style={[styles.ripple, easing(isPressed ? 220 : 180), isPressed && styles.spread]} />
        )}
        {children}
        {!!expandedLabel && (
          <Text maxFontSizeMultiplier={1.2} numberOfLines={2} style={styles.price}>
            {expandedLabel}
          </Text>
        )}
      </Animated.View>
    </Pressable>
  );
}

/** A quantity in a gift's menu. */
export const RoseOptionBadge = ({ label, color }: { label: string; color: string }) => (
  <View style={[styles.option, { backgroundColor: color }]}>
    <Text style={styles.quantity}>{label}</Text>
  </View>
);

const styles = ScaledSheet.create({
  button: {
    minWidth: 32,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderRadius: 16,
    overflow: 'hidden',
    transform: [{ scale: 1 }],
  },
  pill: { paddingHorizontal: 2, backgroundColor: colors.shade },
  pressed: { opacity: 0.7, transform: [{ scale: 0.8 }] },
  ripple: {
    position: 'absolute',
    inset: 0,
    borderRadius: 16,
    backgroundColor: colors.text,
    opacity: 0,
    transform: [{ scale: 0 }],
  },
  spread: { opacity: 0.35, transform: [{ scale: 1 }] },
  price: { flexShrink: 1, fontSize: 10, color: colors.text },
  option: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  quantity: { fontSize: 10, fontWeight: '600', color: colors.text },
});
