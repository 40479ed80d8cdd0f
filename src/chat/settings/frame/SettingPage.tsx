import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { WexlyHeader } from '#/ui/controls/WexlyHeader';
import { AppBackground } from '#/ui/theme/AppBackground';
import { colors } from '#/ui/theme/colors';

interface Action {
  text: string;
  onPress: () => void;
  disabled?: boolean;
}

interface Props {
  title: string;
  /** The chat's colour; without one the page stands on the app's background. */
  color?: string | null;
  /** Lies over the colour, and fills the screen. */
  backdrop?: ReactNode;
  /** The text button at the right of the title. */
  action?: Action;
  /** What is changed during a save would be lost with the page: until its end, nothing can be. */
  isSaving?: boolean;
  onBack?: () => void;
  children?: ReactNode;
}

/** What every page of a chat's settings has around it. */
export function SettingPage({ title, color, backdrop, action, isSaving, onBack, children }: Props) {
  return (
    <AppBackground>
      <View style={[styles.ground, !!color && { backgroundColor: color }]}>{backdrop}</View>
      <WexlyHeader
        title={title}
        onLeftPress={onBack}
        rightButton={action && <ActionButton {...action} disabled={action.disabled || isSaving} />}
      />
      <View style={[styles.content, isSaving && styles.still]}>{children}</View>
    </AppBackground>
  );
}

const ActionButton = ({ text, onPress, disabled }: Action) => (
  <Pressable role="button" disabled={disabled} hitSlop={10} onPress={onPress} style={styles.action}>
    <Text
      numberOfLines={text.includes(' ') ? 2 : 1}
      adjustsFontSizeToFit
      minimumFontScale={0.75}
      style={[styles.actionText, disabled && styles.disabled]}
    >
      {text}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: { flex: 1 },
  still: { pointerEvents: 'none' },
  action: { flexShrink: 1, minHeight: 32, justifyContent: 'center' },
  actionText: { fontSize: 14, textAlign: 'right', color: colors.text },
  disabled: { color: colors.textFaint },
});
