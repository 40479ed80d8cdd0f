import type { ReactNode, Ref } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Loading } from '#/ui/loading/Loading';
import { colors } from '#/ui/theme/colors';

interface Props {
  /** The label; a view is drawn inside the label's text. */
  text?: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  /** Shows a spinner before the label; taps do nothing. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** Stands between the spinner and the label. */
  icon?: ReactNode;
  type?: 'primary' | 'secondary';
  /** Fill of a primary button; screens of a character pass the colour of its picture. */
  primaryColor?: string;
  /** As wide as its parent. */
  block?: boolean;
  disabled?: boolean;
  disabledTextStyle?: StyleProp<TextStyle>;
  /** How it looks while disabled: "default" takes its colour away, "opacity" fades it. */
  disabledStyleMode?: 'default' | 'opacity';
  testID?: string;
  ref?: Ref<View>;
}

/**
 * Says that taps do nothing. Not through `disabled`, which would hand the tap to what lies beneath;
 * the browser's Pressable drops "aria-disabled", and takes the second name instead. On Android a button in this
 * state takes taps through its children alone: one of them fills it.
 */
const inactiveState = { 'aria-disabled': true, accessibilityDisabled: true };

export function WexlyButton({
  text,
  onPress,
  loading = false,
  style,
  textStyle,
  icon,
  type = 'primary',
  primaryColor,
  block = false,
  disabled = false,
  disabledTextStyle,
  disabledStyleMode = 'default',
  testID,
  ref,
}: Props) {
  const inactive = disabled || loading;
  // The least that it takes: larger text, or a second line of it, makes the button taller.
  const { height = 44, ...look } = StyleSheet.flatten(style) ?? {};
  const colorless = disabled && disabledStyleMode === 'default';
  return (
    <Pressable
      ref={ref}
      role="button"
      aria-busy={loading}
      {...(inactive && inactiveState)}
      onPress={(event) => {
        if (!inactive) onPress?.(event);
      }}
      style={[
        styles.button,
        type === 'primary' && { backgroundColor: primaryColor || colors.accent },
        disabled && (colorless ? styles.colorless : styles.faded),
        { minHeight: height },
        look,
        block && styles.block,
      ]}
      testID={testID}
    >
      {inactive && <View collapsable={false} style={StyleSheet.absoluteFill} />}
      {loading && (
        <View aria-hidden>
          <Loading />
        </View>
      )}
      {icon}
      {text != null && (
        <Text
          android_hyphenationFrequency="normal"
          style={[
            styles.text,
            textStyle,
            disabled && styles.disabledText,
            disabled && disabledTextStyle,
            colorless && styles.disabledText,
          ]}
        >
          {text}
        </Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 999,
    backgroundColor: colors.surface,
  },
  colorless: {
    backgroundColor: colors.surface,
    borderWidth: 1,
    borderColor: colors.divider,
  },
  faded: { opacity: 0.3 },
  block: { width: '100%' },
  text: { flexShrink: 1, fontSize: 18, textAlign: 'center', color: colors.textSecondary },
  disabledText: { color: 'rgba(255,255,255,0.2)' },
});
