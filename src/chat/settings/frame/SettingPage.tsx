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
  onBack?: () => void;
  children?: ReactNode;
}

/** What every page of a chat's settings has around it. */
export function SettingPage({ title, color, backdrop, action, onBack, children }: Props) {
  return (
    <AppBackground>
      <View style={[styles.ground, !!color && { backgroundColor: color }]}>{backdrop}</View>
      <WexlyHeader title={title} onLeftPress={onBack} rightButton={action && <ActionButton {...action} />} />
      {children}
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
  action: { flexShrink: 1, minHeight: 32, justifyContent: 'center' },
  actionText: { fontSize: 14, textAlign: 'right', color: colors.text },
  disabled: { color: colors.textFaint },
});
