import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { WexlyButton } from '#/ui/controls/WexlyButton';
import { colors } from '#/ui/theme/colors';
import { ScaledSheet } from '#/ui/theme/ScaledSheet';

interface Props {
  text: string;
  /** It could not be loaded: screen readers say so at once. */
  hasFailed?: boolean;
  picture?: ReactNode;
  /** The button's label, where something can be done about it. */
  actionText?: string;
  onAction?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Stands where a screen or a list has nothing to show. */
export function EmptyState({ text, hasFailed = false, picture, actionText, onAction, style }: Props) {
  return (
    <View role={hasFailed ? 'alert' : undefined} style={[styles.block, style]}>
      {picture}
      <Text style={[styles.text, hasFailed && styles.failure]}>{text}</Text>
      {actionText && (
        <WexlyButton
          text={actionText}
          onPress={onAction}
          style={styles.button}
          textStyle={styles.buttonText}
        />
      )}
    </View>
  );
}

const styles = ScaledSheet.create({
  block: { alignItems: 'center', gap: 16 },
  text: {
    maxWidth: 270,
    color: colors.textMuted,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  failure: { color: colors.textSecondary },
  button: { width: 200, height: 40 },
  buttonText: { fontSize: 14 },
});
