/*
 * Shows the current choice of a field as a pressable row with a chevron, or a placeholder while
 * there is none. The row edits nothing itself; a press only calls onPress, and the new choice
 * comes back as children.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '#/ui/icons/Icon';
import { colors } from '#/ui/theme/colors';
import { textStyles } from '#/ui/theme/textStyles';

interface Props {
  label: string;
  /** What is chosen; without any, the placeholder. */
  children?: ReactNode;
  placeholder?: string;
  /** A control of its own, before the rest. */
  before?: ReactNode;
  /**
   * Not called for taps on the control in before, which stands outside the pressable part.
   */
  onPress: () => void;
}

/** A field that is filled somewhere else. */
export function LinkBox({ label, children, placeholder, before, onPress }: Props) {
  // Strings are wrapped in a Text, elements are laid out as they are. An empty string falls back
  // to the placeholder, but an empty array counts as content and leaves the row blank, so pass
  // undefined for no choice.
  return (
    <View style={styles.box}>
      {before}
      <Pressable role="button" aria-label={label} onPress={onPress} style={styles.link}>
        <View style={styles.content}>
          {children && typeof children !== 'string' ? (
            children
          ) : (
            <Text style={[textStyles.small, !children && styles.placeholder]}>{children || placeholder}</Text>
          )}
        </View>
        <Icon icon={ChevronRight} size={18} color={colors.textMuted} />
      </Pressable>
    </View>
  );
}

/**
 * The heights are minimums, so the box grows when the chosen items wrap onto a second line.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.divider,
    backgroundColor: colors.surface,
  },
  link: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: 42, paddingVertical: 7 },
  content: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  placeholder: { color: colors.textDisabled },
});
